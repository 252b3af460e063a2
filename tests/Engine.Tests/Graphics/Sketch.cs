/*
 * Passes the painter of each Draw call to the Strokes delegate, so a test decides what is drawn by
 * replacing that delegate, which does nothing at first.
 */
namespace Yorunami.Engine.Tests;

/// <summary>A renderer that draws what the test tells it to.</summary>
internal sealed class Sketch : Renderer
{
    public Action<Painter> Strokes = _ => { };

    public static Texture Solid(byte r, byte g, byte b) => new(1, 1, () => [r, g, b, 255]);

    /// <summary>
    /// The v coordinate runs against y, from tiles at box.Y to 0 at box.Max.Y, while u runs with x
    /// from 0 to tiles.
    /// </summary>
    public static void Quad(Painter painter, Texture? texture, Rect box, uint color = uint.MaxValue, float tiles = 1) =>
        painter.Quads(texture,
        [
            new Vertex(box.Min, new Vector2(0, tiles), color),
            new Vertex(new Vector2(box.X, box.Max.Y), Vector2.Zero, color),
            new Vertex(box.Max, new Vector2(tiles, 0), color),
            new Vertex(new Vector2(box.Max.X, box.Y), new Vector2(tiles), color),
        ]);

    public override void Draw(Painter painter, in Projection view, float alpha) => Strokes(painter);
}
