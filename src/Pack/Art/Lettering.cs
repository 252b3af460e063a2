using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Words that are part of a picture.</summary>
internal static class Lettering
{
    private static readonly SKTypeface? Installed =
        SKFontManager.Default.MatchCharacter("Noto Sans CJK JP", SKFontStyle.Bold, ["ja"], 'あ');

    public static bool IsPossible => Installed is not null;
    public static SKTypeface Bold => Installed!;

    /// <param name="at">On the baseline.</param>
    public static void WriteRimmed(
        SKCanvas canvas, string text, SKPoint at, SKTextAlign align, SKFont font, SKColor fill, SKColor rim, float rimWidth)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = rim, IsStroke = true, StrokeJoin = SKStrokeJoin.Round };
        paint.StrokeWidth = rimWidth;
        canvas.DrawText(text, at, align, font, paint);
        (paint.IsStroke, paint.Color) = (false, fill);
        canvas.DrawText(text, at, align, font, paint);
    }
}
