using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Yorunami.Pack;

public sealed class Drawing
{
    // This field keeps the SKSvg alive. When an SKSvg is collected, it releases its picture.
    private readonly SKSvg svg = new();

    public Drawing(string svgText)
    {
        var picture = svg.FromSvg(svgText) ?? throw new InvalidDataException("the drawing is empty");
        Size = new Vector2(picture.CullRect.Width, picture.CullRect.Height);
    }

    public Vector2 Size { get; }

    /// <summary>
    /// Fills an area of this size with the drawing, which is centred and keeps its proportions. What doesn't fit sticks out.
    /// </summary>
    public void Cover(SKCanvas canvas, Vector2 size)
    {
        var scale = Math.Max(size.X / Size.X, size.Y / Size.Y);
        var corner = (size - Size * scale) / 2;
        canvas.DrawPicture(svg.Picture, SKMatrix.CreateScaleTranslation(scale, scale, corner.X, corner.Y));
    }
}
