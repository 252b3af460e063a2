using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Scales a drawing and puts one of its points at a place.</summary>
internal sealed record Placing(Vector2 Point, Vector2 Place, float Scale)
{
    /// <summary>In whole units, so that pictures which lie on each other share their pixels.</summary>
    public Rect Around(Rect bounds) =>
        Rect.Between(Vector2.Round(Of(bounds.Min), MidpointRounding.ToNegativeInfinity),
            Vector2.Round(Of(bounds.Max), MidpointRounding.ToPositiveInfinity));

    public void Draw(SKCanvas canvas, VectorPicture drawing)
    {
        using var recording = SKPicture.Deserialize(drawing.ReadRecording());
        Draw(canvas, recording);
    }

    public void Draw(SKCanvas canvas, SKPicture drawing)
    {
        var corner = Of(Vector2.Zero);
        canvas.DrawPicture(drawing, SKMatrix.CreateScaleTranslation(Scale, Scale, corner.X, corner.Y));
    }

    private Vector2 Of(Vector2 point) => Place + (point - Point) * Scale;
}
