namespace Yorunami.Client;

/// <summary>Lets a horizontal list stop exactly at a cell after the player has dragged it.</summary>
public sealed class CellSnap : Component, IDragHandler
{
    private const float Seconds = 0.35f, CoastSeconds = 0.25f;

    [Wired] public ScrollArea list = null!;

    private Tween? glide;

    public void OnDragBegin(PointerEvent pointer) => glide?.Kill();

    public void OnDragEnd(PointerEvent pointer)
    {
        var content = list.Content!;
        var grid = content.Owner.Get<GridLayout>()!;
        var cell = grid.CellSize.X + grid.Spacing.X;
        var coastedTo = content.AnchoredPosition.X + list.Velocity.X * CoastSeconds;
        var wanted = MathF.Round(coastedTo / cell) * cell;

        // The content's place is 0 at the first cell, and negative after that.
        var last = Math.Min(list.Viewport!.Width - content.Width, 0);
        list.StopMovement();
        glide = content.TweenAnchoredX(Math.Clamp(wanted, last, 0), Seconds).Eased(Ease.OutCubic).Unscaled();
    }
}
