namespace Yorunami.Engine;

/// <summary>
/// Draws its object, and everything below it, away from its place and fainter. For layout, tweens and touches it stays in place.
/// </summary>
public class Shift : CanvasGroupStyle
{
    /// <summary>How far from its place the object is drawn, in canvas units; y points up.</summary>
    protected virtual Vector2 Offset { get; set; }

    protected float Opacity { get; set; } = 1;

    /// <summary>
    /// The offset rounded to whole pixels. Between two pixels, letters would need other pictures than at their usual place.
    /// </summary>
    protected static Vector2 ToPixels(Vector2 offset)
    {
        var pixels = Canvas.ScreenScale * Host.Current.PixelScale;
        return Vector2.Round(offset * pixels) / pixels;
    }

    internal sealed override void Apply(ref Brush brush)
    {
        brush.WorldToScreen *= Matrix3x2.CreateTranslation(Offset * Canvas.ScreenScale);
        brush.Tint = brush.Tint.WithAlpha(brush.Tint.A * Opacity);
    }
}
