/*
 * Holds the colours, the title height and the text styles that the immediate-mode controls share.
 * Centred and Paragraph are copies of Label with a few changes, so a change to Label reaches both.
 * Static fields are set from top to bottom, so each must stay below those it is made from.
 */
namespace Yorunami.Engine;

public static class GuiSkin
{
    internal const float TitleHeight = 25;

    public static readonly Color Backdrop = Color.FromRgb(0x0B0F1E, 0.9f), Panel = Color.FromRgb(0x141A30);
    public static readonly Color Face = Color.FromRgb(0x2B3350), Track = Color.FromRgb(0x1A2038);
    public static readonly Color Ink = Color.FromRgb(0xF2F4FA), FaintInk = Color.FromRgb(0x8E9BC0);
    public static readonly Color Accent = Color.FromRgb(0x7FE3C4);
    /// <summary>
    /// Input fields turn the scheme round, with the light ink as ground and the dark track colour
    /// for the letters.
    /// </summary>
    internal static readonly Color FieldGround = Ink, FieldInk = Track;

    public static readonly TextStyle Label = new()
    {
        Size = 14, Bold = false, LineHeight = 1.15f, Color = Ink, Markup = false,
        Wrap = true, BreaksByPhrase = false, ShrinkToFit = true,
    };

    public static readonly TextStyle Centred = Label with { Alignment = TextAlignment.Centre };

    /// <summary>The style of a long text, which may run on below its rectangle.</summary>
    public static readonly TextStyle Paragraph =
        Label with { Alignment = TextAlignment.UpperLeft, LineHeight = 1.3f, ShrinkToFit = false };
}
