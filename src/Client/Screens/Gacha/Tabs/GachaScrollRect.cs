namespace Yorunami.Client;

/// <summary>Scrolls through the crystal banners, and comes to rest only on a whole one.</summary>
public sealed class GachaScrollRect : ScrollArea
{
    private const float MoveSeconds = 0.3f;

    public Action<int>? onMoveToIndex;

    private Tween? tw;
    private float itemHeight = 1;
    private int count;

    /// <summary>In banners; between two of them while it moves.</summary>
    public float Place => Content!.AnchoredPosition.Y / itemHeight;

    public void Init(float heightOfItem, int items)
    {
        (itemHeight, count, Enabled) = (heightOfItem, items, items > 1);
        Content!.Height = count * itemHeight;
    }

    public void MoveToIndex(int index)
    {
        index = Math.Clamp(index, 0, Math.Max(count - 1, 0));
        tw?.Kill();
        tw = Content!.TweenAnchored(new Vector2(0, index * itemHeight), MoveSeconds);
        onMoveToIndex?.Invoke(index);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        tw?.Kill();
        base.OnDrag(pointer);
        EngineEventManager.Post(EngineEventType.GACHA_OnDag, true);
    }

    public override void OnDragEnd(PointerEvent pointer)
    {
        base.OnDragEnd(pointer);
        MoveToIndex((int)MathF.Round(Place));
        EngineEventManager.Post(EngineEventType.GACHA_OnDag, false);
    }

    public override void OnWheel(PointerEvent pointer)
    {
        if (tw is not { IsDone: false }) MoveToIndex((int)MathF.Round(Place) - Math.Sign(pointer.Wheel));
    }
}
