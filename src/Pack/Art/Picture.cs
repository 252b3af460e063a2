using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>A picture that is to become a sprite.</summary>
/// <param name="Size">The size in canvas units.</param>
/// <param name="Draw">
/// Draws the picture in canvas units, from its upper left corner. It is called once for each scale at which sheets are made.
/// </param>
/// <param name="Border">The margins that keep their size when the sprite is stretched.</param>
public sealed record Picture(string Name, Vector2 Size, Action<SKCanvas> Draw, Margins Border = default)
{
    /// <summary>A picture that shows a drawing, at the drawing's own size or filling another one.</summary>
    public static Picture FromSvg(string name, string svgText, Vector2? size = null, Margins border = default)
    {
        var drawing = new Drawing(svgText);
        return new Picture(name, size ?? drawing.Size, canvas => drawing.Cover(canvas, size ?? drawing.Size), border);
    }
}
