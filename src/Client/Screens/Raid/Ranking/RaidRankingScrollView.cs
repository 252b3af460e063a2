namespace Yorunami.Client;

/// <summary>A list that tells when the finger lets go of it.</summary>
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
