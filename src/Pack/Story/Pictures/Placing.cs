using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>The scale and the place at which a drawing is drawn.</summary>
/// <param name="Point">The point of the drawing that lies at the place.</param>
internal sealed record Placing(Vector2 Point, Vector2 Place, float Scale)
{
    /// <summary>
    /// The rectangle in which a part of the drawing is drawn. It is rounded up to whole units, so that the pixels of pictures
    /// that lie on each other are in line.
    /// </summary>
    public Rect Placed(Rect bounds) => Rect.Between(
        Vector2.Round(Placed(bounds.Min), MidpointRounding.ToNegativeInfinity),
        Vector2.Round(Placed(bounds.Max), MidpointRounding.ToPositiveInfinity));

    public void Draw(SKCanvas canvas, VectorPicture drawing)
    {
        using var recording = SKPicture.Deserialize(drawing.ReadRecording());
        Draw(canvas, recording);
    }

    public void Draw(SKCanvas canvas, SKPicture drawing)
    {
        var corner = Placed(Vector2.Zero);
        canvas.DrawPicture(drawing, SKMatrix.CreateScaleTranslation(Scale, Scale, corner.X, corner.Y));
    }

    private Vector2 Placed(Vector2 point) => Place + (point - Point) * Scale;
}
