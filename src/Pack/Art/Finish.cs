using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>What is done to a picture as it is drawn: it can get a white rim, and a single colour.</summary>
/// <param name="Rim">The width of the white rim, as a sticker has it; 0 for none.</param>
/// <param name="Shade">
/// The colour in whose shades the picture is drawn, as if it stood in the dark; null for its own colours.
/// </param>
internal readonly record struct Finish(float Rim = 0, SKColor? Shade = null)
{
    private const float BlurPerRim = 0.75f;

    // How much of the shade a pixel gets for each of its colours, and how much even a black pixel gets.
    private const float ShadeForRed = 0.3f, ShadeForGreen = 0.5f, ShadeForBlue = 0.2f, ShadeOfBlack = 0.32f;

    // The colour matrix that makes a blurred picture white, and opaque wherever the blur has left a trace.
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
            [.. MatrixRowFor(shade.Red), .. MatrixRowFor(shade.Green), .. MatrixRowFor(shade.Blue), 0, 0, 0, 1, 0]);
        DrawThrough(SKImageFilter.CreateColorFilter(oneColour), canvas, draw);
    }

    private static float[] MatrixRowFor(byte shadeChannel)
    {
        var share = shadeChannel / 255f;
        return [share * ShadeForRed, share * ShadeForGreen, share * ShadeForBlue, 0, share * ShadeOfBlack];
    }

    private static void DrawThrough(SKImageFilter filter, SKCanvas canvas, Action<SKCanvas> draw)
    {
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.SaveLayer(paint);
        draw(canvas);
        canvas.Restore();
    }
}
