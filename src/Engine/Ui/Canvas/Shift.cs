namespace Yorunami.Engine;

/// <summary>Draws its tree beside its place and fainter. Layout, tweens and touches don't notice.</summary>
public class Shift : CanvasGroupStyle
{
    /// <summary>In canvas units, y up.</summary>
    protected Vector2 Offset { get; set; }

    protected float Opacity { get; set; } = 1;

    internal sealed override void Apply(ref Brush brush)
    {
        brush.WorldToScreen *= Matrix3x2.CreateTranslation(Offset * Canvas.ScreenScale);
        brush.Tint = brush.Tint.WithAlpha(brush.Tint.A * Opacity);
    }
}
