using System.Globalization;
using System.Text;

namespace Yorunami.Protocol;

/// <summary>Tells a text that shows something from one that only isn't empty.</summary>
public static class VisibleText
{
    // Fillers of Korean and the empty cell of Braille: letters and signs by their kind, and yet blank.
    private static readonly HashSet<int> Blanks = [0x115F, 0x1160, 0x2800, 0x3164, 0xFFA0];

    public static bool IsIn(string text) => text.EnumerateRunes().Any(IsVisible);

    private static bool IsVisible(Rune letter) => !Blanks.Contains(letter.Value) && Rune.GetUnicodeCategory(letter)
        is not (UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
            or UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark
            or UnicodeCategory.OtherNotAssigned or UnicodeCategory.PrivateUse);
}
