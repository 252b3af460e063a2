/*
 * Holds the interface's colours as constants that code and templates share, and puts colours into
 * text as markup. The attribute names this type as the source of template constants, so renaming a
 * field also changes the name that templates must write. Rgb builds the fields from hex numbers,
 * and In goes the opposite way, from a colour to hex digits. Text from a player has to pass
 * through Literally before In, because the reverse order would also break the tag that In has just
 * added.
 */
[assembly: TemplateConstants(typeof(Yorunami.Client.Palette))]

namespace Yorunami.Client;

/// <summary>
/// The game's colours. A template writes <c>color="ink-minor"</c> for <see cref="InkMinor"/>, and "shadow/40" for a
/// <see cref="Shadow"/> with 40 % opacity.
/// </summary>
public static class Palette
{
    public static readonly Color White = Color.White, Black = Color.Black, Clear = Color.Clear;

    // Light panels and the texts on them.
    public static readonly Color Paper = Rgb(0xFFFBF5), PaperFoot = Rgb(0xF1EAF6), PaperLine = Rgb(0xE5DAEC);
    public static readonly Color PaperEdge = Rgb(0xCFC3DF), Track = Rgb(0xDDD2E8), Disabled = Rgb(0xC9C3D6);
    public static readonly Color Ink = Rgb(0x251C4A), InkSoft = Rgb(0x4A3F78), InkMinor = Rgb(0x6E6590), InkFaint = Rgb(0x9A90B4);
    public static readonly Color InkButton = Rgb(0x2E2467), InkGold = Rgb(0x6B3208), Speaker = Rgb(0xD8345A);
    public static readonly Color Chosen = Rgb(0xFFE9DF);
    public static readonly Color InkAlly = Rgb(0x0B4A48), InkWine = Rgb(0x5A1E3A);

    // Dark panels and the texts on them.
    public static readonly Color Glass = Rgb(0x3A2E86), GlassDeep = Rgb(0x150F3C), GlassRim = Rgb(0xB7A9F5);
    public static readonly Color GlassMinor = Rgb(0xCFC4F2), Peach = Rgb(0xFFB59A);
    public static readonly Color Header = Rgb(0x43358F), HeaderDeep = Rgb(0x2A2163);
    public static readonly Color Violet = Rgb(0x5B4BB8), VioletLight = Rgb(0x7C68D8), Lilac = Rgb(0x8F80DB);

    public static readonly Color Rim = Rgb(0x1B1440), Shadow = Rgb(0x120D33), Dim = Rgb(0x0C0828), Night = Rgb(0x1B1250);

    // Main buttons and warnings.
    public static readonly Color Signal = Rgb(0xFF4468), SignalLight = Rgb(0xFF8A55), SignalLip = Rgb(0xB3204E);
    public static readonly Color Coral = Rgb(0xFF7A6B), Alert = Rgb(0xFF5A6B), Danger = Rgb(0xD11F43), DangerDeep = Rgb(0xC2183C);
    public static readonly Color Blush = Rgb(0xFFC9C0), Rose = Rgb(0xFF9AB0), Wine = Rgb(0xA3233F);

    // Rewards, friends and gains.
    public static readonly Color Gold = Rgb(0xFFC83D), GoldLight = Rgb(0xFFE36B), GoldDeep = Rgb(0xD9901A);
    public static readonly Color Cream = Rgb(0xFFF3C4), Lamp = Rgb(0xFFE9A8), Amber = Rgb(0xFFB05C);
    public static readonly Color GoldPale = Rgb(0xFFE08A), Copper = Rgb(0xE08B5C), Silver = Rgb(0xDCE5F5), Slate = Rgb(0x8F97B8);
    public static readonly Color Ally = Rgb(0x37D6C6), AllyDeep = Rgb(0x1C9A95), AllyPale = Rgb(0xE5F8F5);
    public static readonly Color Gain = Rgb(0x0E7A5C), Online = Rgb(0x128A7E), Sky = Rgb(0x8FE3FF);

    /// <summary>
    /// Each element has three tones, which ElementTones picks together. The endings can mislead:
    /// FireLight is the light tone of fire, while Light is the main tone of the element light, and
    /// LightLight its light one.
    /// </summary>
    public static readonly Color FireLight = Rgb(0xFF9A5C), Fire = Rgb(0xD92B3E), FireDeep = Rgb(0x7C1238);
    public static readonly Color WaterLight = Rgb(0x7FD4FF), Water = Rgb(0x2B78E8), WaterDeep = Rgb(0x163A96);
    public static readonly Color WindLight = Rgb(0xA5F0B8), Wind = Rgb(0x1FAF86), WindDeep = Rgb(0x0E5F5C);
    public static readonly Color LightLight = Rgb(0xFFEFA0), Light = Rgb(0xF7A82A), LightDeep = Rgb(0xA85A12);
    public static readonly Color DarkLight = Rgb(0xC79BFF), Dark = Rgb(0x6B36D6), DarkDeep = Rgb(0x2E1470);

    /// <summary>
    /// The text goes in unchanged, so markup inside it still works. The colour's opacity is
    /// dropped. For example, "7" in Danger becomes "&lt;color=#D11F43&gt;7&lt;/color&gt;".
    /// </summary>
    public static string In(this string text, Color color) =>
        $"<color=#{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}>{text}</color>";

    /// <summary>A player's text in which markup has no effect. The character that is added for this is invisible.</summary>
    public static string Literally(this string text) => text.Replace("<", "<\u200B");

    private static Color Rgb(uint rgb) => Color.FromRgb(rgb);

    /// <summary>
    /// Rounds because a channel may come back slightly below its whole number, and the cast alone
    /// would then lose one step. The channel must be from 0 to 1: X2 sets only the least number of
    /// digits, so 2 would give 510, written as 1FE, and spoil the tag.
    /// </summary>
    private static int Byte(float channel) => (int)MathF.Round(channel * byte.MaxValue);
}
