/*
 * Compares text styles in three blocks: plain ink on a paper panel, rimmed text on the picture
 * beside it, and a line of large numbers below. Build walks Sizes for the first two, one row per
 * size, and Numbers for the last.
 */
namespace Yorunami.Gallery;

/// <summary>Shows the game's text sizes on paper and on a picture, and the numbers of a battle.</summary>
internal sealed class TextStylesPage : GalleryPage
{
    /// <summary>
    /// Rows are 52 high, so the eighth ends at 28 + 8 * 52 = 444, still inside the panel, which
    /// ends at 468. A ninth would not fit.
    /// </summary>
    private static readonly int[] Sizes = [36, 28, 24, 20, 17, 15, 13, 11];
    /// <summary>
    /// The base of the entries in Numbers. Each copies it and changes only what it names, so an
    /// edit here reaches every entry that doesn't set that value itself.
    /// </summary>
    private static readonly TextStyle Number = new() { Alignment = TextAlignment.Centre, Slant = 0.15f, Rim = 8, Shadow = 2 };

    private static readonly (string Text, TextStyle Style)[] Numbers =
    [
        ("1,280", Number with { Size = 38 }),
        ("2,416", Number with { Size = 46, RimColor = Color.FromRgb(0xD11F43), Shadow = 3 }),
        ("5,930", Number with
        {
            Size = 56, Color = Color.FromRgb(0xFFF7C2), FootColor = Color.FromRgb(0xFFC83D),
            Rim = 9, RimColor = Color.FromRgb(0xD11F43), OuterRim = 14,
        }),
        ("604", Number with { Size = 32, Color = Color.FromRgb(0xD9E4FF), Rim = 7, RimColor = Color.FromRgb(0x43358F) }),
        ("+875", Number with { Size = 38, FootColor = Color.FromRgb(0xA5F0B8), RimColor = Color.FromRgb(0x0E7A5C) }),
        ("ミス", Number with { Size = 30, Color = Color.FromRgb(0xE5DAEC), Rim = 7, RimColor = Color.FromRgb(0x6E6590) }),
    ];

    public override void Build(SceneObject canvas)
    {
        canvas.AddImage("bg/city-dusk", new Rect(0, 0, 1136, 640));
        canvas.AddImage("ui/panel-paper", new Rect(12, 12, 720, 456));
        foreach (var (row, size) in Sizes.Index())
        {
            var y = 28 + row * 52;
            var ink = new TextStyle { Size = size, Color = Color.FromRgb(0x251C4A) };
            canvas.AddText($"{size} 夜の電波 Wave", new Rect(36, y, 340, 52), ink);
            canvas.AddText("街はラジオ 1,024", new Rect(390, y, 320, 52), ink with { Bold = false });
            // This column starts right of the panel's edge at 732 and so lies on the picture,
            // where the rim sets it off. Sizes 15, 13 and 11 get the thinner rim.
            canvas.AddText("放送開始 ON AIR", new Rect(760, y, 360, 52), new TextStyle { Size = size, Rim = size < 17 ? 4 : 5 });
        }
        // Six columns of 180 from 28 end at 1108, within the width of 1136.
        foreach (var (column, (text, style)) in Numbers.Index())
            canvas.AddText(text, new Rect(28 + column * 180, 500, 180, 90), style);
    }
}
