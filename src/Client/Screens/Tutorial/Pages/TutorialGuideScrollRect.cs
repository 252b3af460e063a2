namespace Yorunami.Client;

/// <summary>Shows one of several pages that lie side by side. A drag turns to the next or the previous one.</summary>
public sealed class TutorialGuideScrollRect : ScrollArea
{
    private const float TurningPixels = 50, SnapSeconds = 0.3f;

    private Tween? tw;
    private float itemWidth, beginPosx;
    private int count;

    public event Action<int>? onMoveToIndex;

    public int posIndex { get; private set; }

    /// <param name="viewportWidth">How much wider each page makes the content.</param>
    /// <param name="itemWidth">How far the content moves from one page to the next.</param>
    public void Init(float viewportWidth, float itemWidth, int count, Action<int> onMoveToIndex)
    {
        this.itemWidth = itemWidth;
        this.count = count;
        this.onMoveToIndex = onMoveToIndex;
        tw?.Kill();
        Content!.Width = count * viewportWidth;
        Content.AnchoredPosition = Vector2.Zero;
        posIndex = 0;
        if (count <= 1) Enabled = false;
    }

    public void MoveToIndex(int index)
    {
        Log.Warning("MoveToIndex", index);
        tw?.Kill();
        StopMovement();
        tw = Content!.TweenAnchored(new Vector2(-index * itemWidth, 0), SnapSeconds).Unscaled();
        posIndex = index;
        onMoveToIndex?.Invoke(index);
    }

    public override void OnDragBegin(PointerEvent pointer)
    {
        tw?.Kill();
        base.OnDragBegin(pointer);
        beginPosx = pointer.PressPosition.X;
    }

    public override void OnDragEnd(PointerEvent pointer)
    {
        base.OnDragEnd(pointer);
        var movedRight = pointer.Position.X - beginPosx;
        var turn = movedRight switch { > TurningPixels => -1, < -TurningPixels => 1, _ => 0 };
        MoveToIndex(Math.Clamp(posIndex + turn, 0, Math.Max(count - 1, 0)));
    }
}
