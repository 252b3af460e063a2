namespace Yorunami.Client;

/// <summary>Scrolls through the banners of the tab for crystals. It never stops between two banners.</summary>
public sealed class GachaScrollRect : ScrollArea
{
    private const float MoveSeconds = 0.3f;

    /// <summary>Called with a banner's index when the list begins to move there.</summary>
    public Action<int>? onMoveToIndex;

    private Tween? tw;
    private float itemHeight = 1;
    private int count;

    /// <summary>The index of the banner to which the list is scrolled. While it moves, this lies between two indices.</summary>
    public float Place => Content!.AnchoredPosition.Y / itemHeight;

    public void Init(float heightOfItem, int items)
    {
        itemHeight = heightOfItem;
        count = items;
        Enabled = items > 1;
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
        var isMoving = tw is { IsDone: false };
        if (!isMoving) MoveToIndex((int)MathF.Round(Place) - Math.Sign(pointer.Wheel));
    }
}
