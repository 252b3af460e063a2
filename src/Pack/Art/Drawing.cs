using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Yorunami.Pack;

/// <summary>A parsed SVG text.</summary>
public sealed class Drawing
{
    // The picture dies with its owner, so the owner is what is kept.
    private readonly SKSvg svg = new();

    public Drawing(string svgText)
    {
        var bounds = (svg.FromSvg(svgText) ?? throw new InvalidDataException("the drawing is empty")).CullRect;
        Size = new Vector2(bounds.Width, bounds.Height);
    }

    public Vector2 Size { get; }

    /// <summary>Draws in proportion, centred, and just large enough to fill the size.</summary>
    public void Cover(SKCanvas canvas, Vector2 size)
    {
        var scale = Math.Max(size.X / Size.X, size.Y / Size.Y);
        var corner = (size - Size * scale) / 2;
        canvas.DrawPicture(svg.Picture, SKMatrix.CreateScaleTranslation(scale, scale, corner.X, corner.Y));
    }
}
