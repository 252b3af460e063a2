namespace Yorunami.Engine;

/// <summary>For the rows of a long list: its tree stays inside its rectangle, so out of sight none of it is looked at.</summary>
public sealed class Bounded : CanvasGroupStyle
{
    internal override void Apply(ref Brush brush)
    {
        if (brush.Clip.Intersect(Transform.Rect.Through(brush.ToScreen(Transform))) is not { Width: > 0, Height: > 0 })
            brush.Clip = default;
    }
}
