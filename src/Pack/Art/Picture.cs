using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Something that becomes a sprite.</summary>
/// <param name="Size">In canvas units.</param>
/// <param name="Draw">Draws from the upper left in canvas units; it is called once for each pixel scale.</param>
public sealed record Picture(string Name, Vector2 Size, Action<SKCanvas> Draw, Margins Border = default)
{
    /// <summary>A drawing at the size of its view box, or scaled to cover another size.</summary>
    public static Picture FromSvg(string name, string svgText, Vector2? size = null, Margins border = default)
    {
        var drawing = new Drawing(svgText);
        return new Picture(name, size ?? drawing.Size, canvas => drawing.Cover(canvas, size ?? drawing.Size), border);
    }
}
