namespace Yorunami.Client;

/// <summary>A list that reports when the player has dragged it and lets go.</summary>
public sealed class RaidRankingScrollView : ScrollArea
{
    private Action? endDragCall;

    public void SetEndDragCall(Action call) => endDragCall = call;

    public override void OnDragEnd(PointerEvent pointer)
    {
        base.OnDragEnd(pointer);
        endDragCall?.Invoke();
    }
}
