using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>What is done to a picture after it is drawn.</summary>
/// <param name="Rim">The width of a sticker's white edge.</param>
/// <param name="Shade">The one colour of a thing that stands in the dark.</param>
internal readonly record struct Finish(float Rim = 0, SKColor? Shade = null)
{
    private const float BlurPerRim = 0.75f;

    // All white, and opaque wherever the blur has left a trace.
    private static readonly float[] RimColours = [0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 10, -0.9f];

    public void Draw(SKCanvas canvas, Action<SKCanvas> draw)
    {
        if (Rim > 0)
        {
            using var blur = SKImageFilter.CreateBlur(Rim * BlurPerRim, Rim * BlurPerRim);
            using var white = SKColorFilter.CreateColorMatrix(RimColours);
            DrawThrough(SKImageFilter.CreateColorFilter(white, blur), canvas, draw);
        }
        if (Shade is not { } shade)
        {
            draw(canvas);
            return;
        }
        using var oneColour = SKColorFilter.CreateColorMatrix(
            [.. Channel(shade.Red / 255f), .. Channel(shade.Green / 255f), .. Channel(shade.Blue / 255f), 0, 0, 0, 1, 0]);
        DrawThrough(SKImageFilter.CreateColorFilter(oneColour), canvas, draw);
    }

    private static float[] Channel(float share) => [share * 0.3f, share * 0.5f, share * 0.2f, 0, share * 0.32f];

    private static void DrawThrough(SKImageFilter filter, SKCanvas canvas, Action<SKCanvas> draw)
    {
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.SaveLayer(paint);
        draw(canvas);
        canvas.Restore();
    }
}
