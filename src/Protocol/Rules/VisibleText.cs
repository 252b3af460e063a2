using System.Globalization;
using System.Text;

namespace Yorunami.Protocol;

public static class VisibleText
{
    // Korean fillers and the empty Braille cell. Unicode counts them as letters and signs, but they are drawn blank.
    private static readonly HashSet<int> Blanks = [0x115F, 0x1160, 0x2800, 0x3164, 0xFFA0];

    public static bool IsIn(string text) => text.EnumerateRunes().Any(IsVisible);

    private static bool IsVisible(Rune letter)
    {
        if (Blanks.Contains(letter.Value)) return false;

        return Rune.GetUnicodeCategory(letter) is not (
            UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
            or UnicodeCategory.Control or UnicodeCategory.Format
            or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark
            or UnicodeCategory.OtherNotAssigned or UnicodeCategory.PrivateUse);
    }
}
