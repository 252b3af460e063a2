using System.Globalization;
using System.Text;

namespace Yorunami.Engine;

/// <summary>Turns a text into one letter for each <c>char</c>, following its colour, size and quad tags.</summary>
internal sealed class LetterReader
{
    private const float LargestSize = 500;

    private readonly Stack<Color> colors = [];
    private readonly Stack<float> sizes = [];
    private TextStyle style = TextStyle.Default;

    private float Size => sizes.TryPeek(out var size) ? size : style.Size;
    private Color? TagColor => colors.TryPeek(out var color) ? color : null;

    public void Read(ReadOnlySpan<char> text, TextStyle textStyle, List<Letter> letters)
    {
        style = textStyle;
        colors.Clear();
        sizes.Clear();
        letters.Clear();
        while (!text.IsEmpty)
        {
            if (!TryReadTag(text, out var letter, out var length)) letter = ReadCharacter(text, out length);
            letters.Add(letter);

            // The list has a letter for each char of the text. A tag consists of many chars, and an emoji of two. All chars but
            // the first get a hidden letter.
            for (var i = 1; i < length; i++) letters.Add(default);
            text = text[length..];
        }
    }

    private Letter ReadCharacter(ReadOnlySpan<char> text, out int length)
    {
        Rune.DecodeFromUtf16(text, out var rune, out length);
        if (rune.Value == '\n') return new Letter('\n', Glyph: null, Size, Advance: 0, TagColor);
        if (rune.Value == '\t') rune = new Rune(' ');
        if (HasNoShape(rune)) return default;
        var glyph = Font.Of(style.Bold).GlyphOf(rune.Value);
        return new Letter(rune.Value, glyph, Size, glyph.Advance * Size, TagColor);
    }

    private static bool HasNoShape(Rune rune) =>
        Rune.GetUnicodeCategory(rune) is UnicodeCategory.Control or UnicodeCategory.Format
        || IsVariationSelector(rune.Value);

    private static bool IsVariationSelector(int codePoint) =>
        codePoint is (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF);

    // Reads a tag at the start of the text and follows it. The letter of a quad tag is the blank room that the tag makes. The
    // letter of any other tag is hidden.
    private bool TryReadTag(ReadOnlySpan<char> text, out Letter letter, out int length)
    {
        letter = default;
        length = 0;
        if (!style.Markup || text[0] != '<') return false;
        var end = text.IndexOf('>');
        if (end < 0) return false;

        length = end + 1;
        var tag = text[1..end];
        if (!tag.StartsWith("quad ")) return TryFollow(tag);
        var size = NumberAfter(tag, " size=") ?? Size;
        letter = new Letter(Letter.Room, Glyph: null, size, size * (NumberAfter(tag, " width=") ?? 1), TagColor);
        return true;
    }

    // Follows a colour or size tag. Returns false for any other tag, and for a closing tag without an opening one. Such tags are
    // shown as text.
    private bool TryFollow(ReadOnlySpan<char> tag)
    {
        if (tag is "/color") return colors.TryPop(out _);
        if (tag is "/size") return sizes.TryPop(out _);
        if (tag.StartsWith("color=") && Color.TryParse(Unquoted(tag["color=".Length..]), out var color)) colors.Push(color);
        else if (tag.StartsWith("size=") && NumberAfter(tag, "size=") is { } size) sizes.Push(size);
        else return false;
        return true;
    }

    private static float? NumberAfter(ReadOnlySpan<char> tag, string name)
    {
        var at = tag.IndexOf(name);
        if (at < 0) return null;
        var value = tag[(at + name.Length)..];
        var end = value.IndexOfAny(' ', '/');
        if (end >= 0) value = value[..end];

        var isNumber = float.TryParse(Unquoted(value), CultureInfo.InvariantCulture, out var number);
        return isNumber && number is > 0 and <= LargestSize ? number : null;
    }

    private static ReadOnlySpan<char> Unquoted(ReadOnlySpan<char> value) => value.Trim("\"' ");
}
