using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>The shape of a label: three corners are round, and the lower right one is cut off.</summary>
internal static class LabelShape
{
    public static SKPath Outline(Vector2 size, float radius, float cut)
    {
        var (w, h, r) = (size.X, size.Y, radius);
        var corner = $"A{r} {r} 0 0 1";
        return SKPath.ParseSvgPathData(
            $"M{r} 0H{w - r}{corner} {w} {r}V{h - cut}L{w - cut} {h}H{r}{corner} 0 {h - r}V{r}{corner} {r} 0Z");
    }

    public static void Clip(SKCanvas canvas, Vector2 size, float radius, float cut)
    {
        using var label = Outline(size, radius, cut);
        canvas.ClipPath(label, antialias: true);
    }
}
