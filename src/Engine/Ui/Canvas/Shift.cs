namespace Yorunami.Engine;

/// <summary>Draws its tree beside its place and fainter. Layout, tweens and touches don't notice.</summary>
public class Shift : CanvasGroupStyle
{
    /// <summary>In canvas units, y up.</summary>
    protected virtual Vector2 Offset { get; set; }

    protected float Opacity { get; set; } = 1;

    /// <summary>The nearest way that ends on a pixel: between them, letters would need pictures of their own.</summary>
    protected static Vector2 ToPixels(Vector2 way)
    {
        var pixels = Canvas.ScreenScale * Host.Current.PixelScale;
        return Vector2.Round(way * pixels) / pixels;
    }

    internal sealed override void Apply(ref Brush brush)
    {
        brush.WorldToScreen *= Matrix3x2.CreateTranslation(Offset * Canvas.ScreenScale);
        brush.Tint = brush.Tint.WithAlpha(brush.Tint.A * Opacity);
    }
}
