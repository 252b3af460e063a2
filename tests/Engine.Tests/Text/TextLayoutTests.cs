namespace Yorunami.Engine.Tests;

public class TextLayoutTests
{
    private static readonly TextStyle Wrapped = new() { Size = 10, Wrap = true, Alignment = TextAlignment.UpperLeft };

    [Theory]
    [InlineData("あいうえおかきく", 40, "あいうえ|おかきく")]
    [InlineData("あいうえ。おか", 40, "あいう|え。おか")]
    [InlineData("あいうチャット", 40, "あいう|チャット")]
    [InlineData("あいう「えお」", 40, "あいう|「えお」")]
    [InlineData("あいう12345", 40, "あいう|12345")]
    [InlineData("one two three", 45, "one two |three")]
    [InlineData("あ\n\nい", 40, "あ\n|\n|い")]
    [InlineData("。。。。。。", 40, "。。。。|。。")]
    [InlineData("あい", 0, "あ|い")]
    [InlineData("あい<color=red>うえ</color>。", 40, "あい<color=red>う|え</color>。")]
    public void LinesBreakWhereJapaneseAllows(string text, float width, string lines)
    {
        var quads = Arranged(text, Wrapped, width).Quads.ToArray();
        var footOfLine = quads.Select(quad => MathF.Ceiling(quad.Box.Y / 15));

        var found = text.Zip(footOfLine).GroupBy(pair => pair.Second, pair => pair.First).Select(line => string.Concat(line));

        Assert.Equal(lines, string.Join('|', found));
    }

    [Theory]
    [InlineData("<color=#FF0000>あ</color>い", 20)]
    [InlineData("<color='0xFF0000'>あい", 20)]
    [InlineData("<size=30>あ</size>い", 40)]
    [InlineData("あ<quad name=smile size=20 width=2 />い", 60)]
    [InlineData("𠮷野", 20)]
    [InlineData("简体", 20)]
    public void MarkupTakesNoRoomButKeepsOneQuadForEachCharacter(string text, float width)
    {
        var layout = Arranged(text, Wrapped, 100);

        Assert.Equal(width, layout.PreferredWidth, 0.01);
        Assert.Equal(text.Length, layout.Quads.Length);
    }

    [Theory]
    [InlineData("<b>あ</b>", true)]
    [InlineData("<size=9e9>あ</color>", true)]
    [InlineData("<color=nothing>あ<", true)]
    [InlineData("<size=30>あ</size>", false)]
    public void UnknownTagsAndPlayersTagsAreDrawn(string text, bool markup) =>
        Assert.All(
            Arranged(text, Wrapped with { Markup = markup }, 500).Quads.ToArray(), quad => Assert.True(quad.Box.Width > 0));

    [Fact]
    public void ColoursNestAndFadeWithTheText()
    {
        var style = Wrapped with { Color = Color.White.WithAlpha(0.5f) };

        var shown = Arranged("<color=red>あ<color=#0000FF>い</color>う</color>え", style, 100).Quads.ToArray()
            .Where(q => q.Box.Width > 0);

        Assert.Equal([new(1, 0, 0, 0.5f), new(0, 0, 1, 0.5f), new(1, 0, 0, 0.5f), style.Color], shown.Select(quad => quad.Top));
    }

    [Theory]
    [InlineData(TextAlignment.UpperLeft, 0, 87.5f)]
    [InlineData(TextAlignment.Centre, 40, 45)]
    [InlineData(TextAlignment.LowerRight, 80, 2.5f)]
    public void AlignmentPlacesTheLineInItsBox(TextAlignment alignment, float x, float y)
    {
        var box = Arranged("あい", Wrapped with { Alignment = alignment }, 100).Quads[0].Box;

        Assert.Equal(0, Vector2.Distance(new Vector2(x, y), box.Min), 0.01);
    }

    [Fact]
    public void PreferredSizesNeedNoArrangement()
    {
        var layout = new TextLayout();
        layout.Set("Wrapping はしない?\n", Wrapped with { Spacing = 1 });

        Assert.Equal(30, layout.PreferredHeight(layout.PreferredWidth));
        Assert.Equal(45, layout.PreferredHeight(layout.PreferredWidth - 1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShrinkingTextStaysInItsBox(bool wrap)
    {
        var layout = Arranged(
            new string('あ', 60), Wrapped with { ShrinkToFit = true, Wrap = wrap, Alignment = TextAlignment.Left }, 50);

        Assert.All(
            layout.Quads.ToArray(), quad => Assert.True(quad.Box is { X: >= 0, Y: >= 0, Max: { X: < 50.01f, Y: <= 100 } }));
    }

    [Fact]
    public void EveryCaretIsFoundAgainByItsPlace()
    {
        var layout = Arranged("Aあ𠮷いうえお", Wrapped, 40);

        int[] carets = [0, 1, 2, 4, 5, 6, 7, 8];
        Assert.Equal(carets, carets.Select(index => layout.IndexAt(layout.CaretAt(index).Centre + new Vector2(1, 1))));
    }

    private static TextLayout Arranged(string text, TextStyle style, float width)
    {
        var layout = new TextLayout();
        layout.Set(text, style);
        layout.Arrange(new Rect(0, 0, width, 100));
        return layout;
    }
}
