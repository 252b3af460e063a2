/*
 * Sets short texts in boxes of a fixed size, so that overflow, wrapping and alignment can be seen
 * against an edge. The upper grid has a box for each alignment, and the lower one a box for each
 * entry of Samples; both go through AddBox.
 */
namespace Yorunami.Gallery;

/// <summary>Shows how texts are aligned, wrapped, marked up and shrunk, each in a visible box.</summary>
internal sealed class TextSettingPage : GalleryPage
{
    /// <summary>
    /// Used twice in Samples, with markup and without, so that the tags can be seen both obeyed and
    /// printed.
    /// </summary>
    private const string Marked = "<color=#D11F43>火</color>の<size=28>大</size>ダメージ<quad size=20 width=2 />すきま <b>知らない印</b>";
    private const string Long = "夕暮れになると、街はラジオになります。「ヨルナミ」をききながら、ちょっとチャットでも――Good evening, listeners! 1,280人がきいています。";

    private static readonly TextStyle Ink = new() { Size = 17, Color = Color.FromRgb(0x251C4A), Wrap = true };

    private static readonly (string Text, TextStyle Style)[] Samples =
    [
        (Long, Ink with { Bold = false }),
        (Long + Long, Ink with { ShrinkToFit = true }),
        (Marked, Ink),
        (Marked, Ink with { Markup = false }),
        ("简体中文 · 繁體中文 · 한국어 · 𠮷野 · ①♪★→", Ink with { Spacing = 3 }),
        ("一行におさまるまで小さくなる、とても長いボタンの名前", Ink with { Wrap = false, ShrinkToFit = true }),
    ];

    public override void Build(SceneObject canvas)
    {
        foreach (var alignment in Enum.GetValues<TextAlignment>())
        {
            // The alignment's own number picks the cell: 4 gives column 1 of row 1, at x = 386 and
            // y = 100. Three rows end at 268, above the samples that begin at 300.
            var place = new Rect(12 + (int)alignment % 3 * 374, 12 + (int)alignment / 3 * 88, 364, 80);
            AddBox(canvas, $"{alignment}\n二行目", place, Ink with { Alignment = alignment });
        }
        foreach (var (index, (text, style)) in Samples.Index())
            AddBox(canvas, text, new Rect(12 + index % 3 * 374, 300 + index / 3 * 140, 364, 130), style);
    }

    private static void AddBox(SceneObject canvas, string text, Rect place, TextStyle style)
    {
        canvas.AddObject("Box", place).Add<Image>().Color = Color.FromRgb(0xFFFBF5);
        // The negative growth insets the text, so it wraps and shrinks before it touches the edge
        // of the box.
        canvas.AddText(text, place.Grown(-8), style);
    }
}
