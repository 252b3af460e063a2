/*
 * Splits letters greedily: Break asks EndOfLine where a line stops, has Measure compute its width
 * and size, and starts the next line there. The lines adjoin and together cover every letter,
 * hidden ones and newlines too. Even an empty text gets one line.
 */
namespace Yorunami.Engine;

/// <summary>Cuts letters into lines by the rules of Japanese typesetting; words in other scripts stay whole.</summary>
internal static class LineBreaker
{
    private const string NeverFirst = "、。，．・：；？！‼⁉゛゜ヽヾゝゞ々ー〜～…‥’”）〕］｝〉》」』】％℃♪"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ｡｣､･ｰﾞﾟ\u3099\u309A,.:;?!)]}%";
    private const string NeverLast = "‘“（〔［｛〈《「『【｢￥＄＃([{¥$#";
    private const int FirstWideCharacter = 0x2E80;

    /// <summary>Keeps a text whole in a box of exactly its preferred width, whatever rounding did to that.</summary>
    private const float Tolerance = 0.01f;

    public static void Break(ReadOnlySpan<Letter> letters, TextStyle style, float width, List<TextLine> lines)
    {
        lines.Clear();
        var start = 0;
        do
        {
            var end = EndOfLine(letters, start, width, style.Spacing);
            lines.Add(Measure(letters, start, end, style));
            start = end;
        }
        while (start < letters.Length);
        // A newline belongs to the line it ends, so a final one needs an empty line after it.
        if (letters is [.., { CodePoint: '\n' }]) lines.Add(Measure(letters, start, start, style));
    }

    private static int EndOfLine(ReadOnlySpan<Letter> letters, int start, float width, float spacing)
    {
        var (x, previous, lastBreak) = (0f, 0, start);
        for (var i = start; i < letters.Length; i++)
        {
            var letter = letters[i];
            if (letter.IsHidden) continue;
            if (letter.CodePoint == '\n') return i + 1;
            // The first visible letter is accepted at any width, so every line advances. Spaces
            // never wrap, but may hang over the edge.
            if (previous != 0 && letter.CodePoint != ' ')
            {
                if (MayBreak(previous, letter.CodePoint)) lastBreak = i;
                // With width 50 and advances of 20, the third letter of "ああ、" overflows but can't
                // begin a line, so the break falls before the second あ. Without an allowed break,
                // the word is cut here.
                if (x + letter.Advance > width + Tolerance) return lastBreak > start ? lastBreak : i;
            }
            x += letter.Advance + spacing;
            previous = letter.CodePoint;
        }
        return letters.Length;
    }

    private static bool MayBreak(int before, int after) =>
        !IsAmong(after, NeverFirst) && !IsAmong(before, NeverLast)
        && (before is ' ' or '-' or >= FirstWideCharacter || after >= FirstWideCharacter);

    /// <summary>
    /// Without the range check, the cast would cut a larger code point down to an unrelated
    /// character.
    /// </summary>
    private static bool IsAmong(int codePoint, string characters) =>
        codePoint <= char.MaxValue && characters.Contains((char)codePoint);

    private static TextLine Measure(ReadOnlySpan<Letter> letters, int start, int end, TextStyle style)
    {
        var wasWrapped = end < letters.Length && letters[end - 1].CodePoint != '\n';
        var (x, width, size) = (0f, 0f, 0f);
        foreach (var letter in letters[start..end])
        {
            if (letter.IsHidden || letter.CodePoint == '\n') continue;
            // Spacing after the last letter isn't counted, nor are the spaces at which a line was
            // wrapped, so neither shifts aligned text.
            if (!wasWrapped || letter.CodePoint != ' ') width = x + letter.Advance;
            x += letter.Advance + style.Spacing;
            size = Math.Max(size, letter.Size);
        }
        return new TextLine(start, end, width, size > 0 ? size : style.Size);
    }
}
