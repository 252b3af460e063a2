using SkiaSharp;

namespace Yorunami.Pack;

internal static class Lettering
{
    private static readonly SKTypeface? Installed =
        SKFontManager.Default.MatchCharacter("Noto Sans CJK JP", SKFontStyle.Bold, ["ja"], 'あ');

    public static bool HasJapaneseFont => Installed is not null;

    /// <summary>The Japanese font. Only to be used if <see cref="HasJapaneseFont"/>.</summary>
    public static SKTypeface Bold => Installed!;

    /// <param name="at">The point of the baseline to which the text is aligned.</param>
    public static void WriteRimmed(
        SKCanvas canvas, string text, SKPoint at, SKTextAlign align, SKFont font, SKColor fill, SKColor rim, float rimWidth)
    {
        using var stroke = new SKPaint { IsAntialias = true, Color = rim, IsStroke = true, StrokeJoin = SKStrokeJoin.Round };
        stroke.StrokeWidth = rimWidth;
        canvas.DrawText(text, at, align, font, stroke);

        using var letters = new SKPaint { IsAntialias = true, Color = fill };
        canvas.DrawText(text, at, align, font, letters);
    }
}
