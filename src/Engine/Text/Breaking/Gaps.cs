using System.Buffers;

namespace Yorunami.Engine;

/// <summary>
/// Marks where lines may end, by the rules of Japanese typesetting. Words in Latin letters stay whole.
/// </summary>
internal static class Gaps
{
    private const char FirstWideCharacter = '\u2E80';

    // Stands for each character of two code units, such as a rare kanji or an emoji. Lines break around all of them alike.
    private const char AnyKanji = '字';

    private static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        " 　、。，．・：；？！‼⁉゛゜ヽヾゝゞ々ー〜～…‥―’”）〕］｝〉》」』】％℃♪"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ｡｣､･ｰﾞﾟ\u3099\u309A,.:;?!)]}%");

    private static readonly SearchValues<char> NeverLast = SearchValues.Create("‘“（〔［｛〈《「『【｢￥＄＃＋×([{¥$#+");

    public static void Mark(Span<Letter> letters, bool byPhrase)
    {
        var shown = ArrayPool<char>.Shared.Rent(letters.Length);
        var length = 0;
        foreach (var letter in letters)
            if (!letter.IsHidden) shown[length++] = letter.CodePoint > char.MaxValue ? AnyKanji : (char)letter.CodePoint;

        var at = 0;
        foreach (ref var letter in letters)
        {
            if (letter.IsHidden) continue;
            letter = letter with { GapBefore = Before(shown.AsSpan(0, length), at, byPhrase) };
            at++;
        }
        ArrayPool<char>.Shared.Return(shown);
    }

    private static Gap Before(ReadOnlySpan<char> text, int at, bool byPhrase)
    {
        if (at == 0 || !MayBreak(text[at - 1], text[at])) return Gap.None;
        return byPhrase ? JapanesePhrases.GapBetween(text[..at], text[at..]) : Gap.Character;
    }

    private static bool MayBreak(char before, char after)
    {
        if (NeverFirst.Contains(after) || NeverLast.Contains(before)) return false;

        // Between two narrow characters, such as Latin letters, a line ends only behind one of these marks.
        return before is ' ' or '-' or '…' or '♪' or >= FirstWideCharacter || after >= FirstWideCharacter;
    }
}
