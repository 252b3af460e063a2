/*
 * Lays pictures out row by row on a white sheet and saves it as a PNG. The first picture sets the
 * cell size, and others are stretched to it. Captions go on after the scaling, so their letters
 * keep their size.
 */
using SkiaSharp;

namespace Yorunami.Tour;

/// <summary>Saves pictures of one size in rows and columns as one file.</summary>
internal static class Sheets
{
    private const int Gap = 4;

    public static void Save(string file, IReadOnlyList<(string Caption, Texture Picture)> pictures, int columns, float scale = 1)
    {
        // Needs at least one picture, as an empty list fails here.
        var width = (int)(pictures[0].Picture.Width * scale);
        var height = (int)(pictures[0].Picture.Height * scale);
        // Rounds up, so that a last row that isn't full counts: 9 pictures in 4 columns give 12 /
        // 4 = 3.
        var rows = (pictures.Count + columns - 1) / columns;
        // Takes off the gap after the last column and row: two cells 100 wide make 204.
        using var sheet = new SKBitmap(columns * (width + Gap) - Gap, rows * (height + Gap) - Gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.White);
        foreach (var (index, (caption, picture)) in pictures.Index())
        {
            var place = SKRect.Create(index % columns * (width + Gap), index / columns * (height + Gap), width, height);
            var format = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var image = SKImage.FromPixelCopy(format, picture.ReadPixels());
            canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear));
            if (caption != "") Write(canvas, caption, place);
        }

        using var pixels = sheet.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1))!;
        SafeFile.Write(file, png.ToArray());
    }

    private static void Write(SKCanvas canvas, string caption, SKRect place)
    {
        using var font = new SKFont(SKTypeface.FromFamilyName("Noto Sans CJK JP"), 14);
        using var paint = new SKPaint { Color = SKColors.White };
        // The white strip covers the picture's lower left corner and leaves 4 pixels on either
        // side of the text.
        canvas.DrawRect(place.Left, place.Bottom - 18, font.MeasureText(caption) + 8, 18, paint);
        paint.Color = SKColors.Black;
        canvas.DrawText(caption, place.Left + 4, place.Bottom - 4, SKTextAlign.Left, font, paint);
    }
}
