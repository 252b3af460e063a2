namespace Yorunami.Engine;

/// <summary>Keeps drawing and touches of its tree inside its rectangle.</summary>
public sealed class Mask : CanvasGroupStyle
{
    internal override void Apply(ref Brush brush) =>
        brush.Clip = brush.Clip.Intersect(Transform.Rect.Through(brush.ToScreen(Transform)));
}
