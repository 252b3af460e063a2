namespace Yorunami.Engine.Tests;

public class TextLayoutTests
{
    private static readonly TextStyle Wrapped = new() { Size = 10, Wrap = true, Alignment = TextAlignment.UpperLeft };

    /// <summary>
    /// A full stop may not begin a line, so え moves down with it, and an opening bracket may not
    /// end one. Where no allowed break exists, as in a row of full stops, the line is cut at its
    /// width, and a width of 0 still takes one character a line.
    /// </summary>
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
    public void LinesBreakWhereJapaneseAllows(string text, float width, string lines) =>
        Assert.Equal(lines, Lines(text, Wrapped, width));

    /// <summary>
    /// Lines end between phrases even if more would fit: the first text has 14 characters, 140
    /// wide, and breaks after four at width 130. Only a word longer than a line is cut, as the 12
    /// characters of エレメンタルガーディアン are at width 60.
    /// </summary>
    [Theory]
    [InlineData("もう一度|入り直してください。", 130)]
    [InlineData("データの|引き継ぎが|終わりました", 70)]
    [InlineData("しばらく|お待ちください", 70)]
    [InlineData("クリスタル|100個で", 80)]
    [InlineData("ギルドを|つくりますか？", 80)]
    [InlineData("「圏外」の|ユニット", 70)]
    [InlineData("空は|まっ白だ", 50)]
    [InlineData("今夜は|ひと休み", 50)]
    [InlineData("火のエレメン|タルガーディ|アン", 60)]
    [InlineData("合体|ゲージ", 40)]
    public void APhraseIsCutOnlyWhenNoLineHoldsIt(string lines, float width) =>
        Assert.Equal(lines, Lines(lines.Replace("|", ""), Wrapped, width));

    /// <summary>
    /// At width 200 a line holds 20 characters, yet the first text of 22 is split 9 and 13, at its
    /// full stop.
    /// </summary>
    [Theory]
    [InlineData("ギルドが満員です。|これ以上は迎えられません。", 200)]
    [InlineData("同じジャンルのディスクを|もう一枚装備しています。", 210)]
    [InlineData("はい。同じジャンルの|ディスクを装備します。", 190)]
    public void CentredLinesAreEvenAndFollowThePunctuation(string lines, float width) =>
        Assert.Equal(lines, Lines(lines.Replace("|", ""), Wrapped with { Alignment = TextAlignment.UpperCentre }, width));

    [Fact]
    public void PairsAreKernedAlsoAcrossAChangeOfColour()
    {
        // The plain sum of both advances is the width without kerning, so the pair must come out a
        // little narrower.
        var apart = Wrapped.AdvanceOf('A') + Wrapped.AdvanceOf('V');

        Assert.InRange(WidthOf("AV"), apart - 1, apart - 0.05f);
        Assert.Equal(WidthOf("AV"), WidthOf("A<color=red>V</color>"));
    }

    [Fact]
    public void AProportionalTextIsNarrower() =>
        Assert.InRange(Arranged("「リスト」", Wrapped with { Proportional = true }, 100).PreferredWidth, 30, 40);

    [Fact]
    public void ACombiningMarkJoinsItsKanaAndLatinLettersStayApart()
    {
        Assert.Equal(Arranged("が", Wrapped, 100).Letters[0].Glyph, Arranged("か\u3099", Wrapped, 100).Letters[0].Glyph);
        Assert.Equal(10, WidthOf("か\u3099"));
        // A ligature would leave some letters of "office" without a quad of their own width.
        Assert.All(Arranged("office", Wrapped, 100).Quads.ToArray(), quad => Assert.True(quad.Box.Width > 0));
    }

    [Fact]
    public void SettingKnownCharactersAnewAllocatesNothing()
    {
        const string Text = "残り<color=#FF0000>1,280</color>ptです。AVを続けますか？";
        // This first round sets the same text in the same box, so glyphs and storage are ready
        // before the count begins.
        var layout = Arranged(Text, Wrapped with { Alignment = TextAlignment.Centre }, 100);
        var before = GC.GetAllocatedBytesForCurrentThread();

        layout.Set(Text, layout.Style);
        layout.Arrange(new Rect(0, 0, 100, 100));

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// The sixth row's neighbour, the picture, takes 20 x 2 and the kana 10 each, which makes 60.
    /// The character 𠮷 is two UTF-16 units, so its text has three quads but only two with width.
    /// </summary>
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

    /// <summary>
    /// A tag that is unknown, has an impossible value or closes nothing is shown as text, and so is
    /// each tag when markup is off. A quad with no width would mean that a character was swallowed.
    /// </summary>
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

        // The tags give opaque colours, which take on the style's alpha of 0.5, and closing the
        // inner tag returns to red.
        Assert.Equal(
            [new(1, 0, 0, 0.5f), new(0, 0, 1, 0.5f), new(1, 0, 0, 0.5f), style.Color], shown.Select(quad => quad.TopColor));
    }

    /// <summary>
    /// The line is 20 wide and 15 high with y running upwards. A glyph of 10 sits 2.5 above the
    /// foot of its line, so the top line gives 100 - 15 + 2.5 = 87.5 and the centre 42.5 + 2.5 =
    /// 45.
    /// </summary>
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

        // The final line break opens a second line, so the height is 30. One unit less in width
        // forces a further break and gives 45.
        Assert.Equal(30, layout.PreferredHeight(layout.PreferredWidth));
        Assert.Equal(45, layout.PreferredHeight(layout.PreferredWidth - 1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShrinkingTextStaysInItsBox(bool wrap)
    {
        // Neither way fits at size 10: one line would be 600 wide, and wrapped into fives the 12
        // lines would be 180 high in a box of 50 x 100.
        var layout = Arranged(
            new string('あ', 60), Wrapped with { ShrinkToFit = true, Wrap = wrap, Alignment = TextAlignment.Left }, 50);

        Assert.All(
            layout.Quads.ToArray(), quad => Assert.True(quad.Box is { X: >= 0, Y: >= 0, Max: { X: < 50.01f, Y: <= 100 } }));
    }

    [Fact]
    public void EveryCaretIsFoundAgainByItsPlace()
    {
        var layout = Arranged("Aあ𠮷いうえお", Wrapped, 40);

        // Index 3 is left out because it falls between the two halves of 𠮷, where no caret may
        // stand. Index 8 is the end of the text.
        int[] carets = [0, 1, 2, 4, 5, 6, 7, 8];
        // The text is wider than 40, so the way from index to place and back also crosses a line
        // break.
        Assert.Equal(carets, carets.Select(index => layout.IndexAt(layout.CaretAt(index).Centre + new Vector2(1, 1))));
    }

    private static float WidthOf(string text) => Arranged(text, Wrapped, 100).PreferredWidth;

    private static string Lines(string text, TextStyle style, float width)
    {
        // A line is 15 high, so rounding up gives the same number to quads whose feet differ
        // slightly within one line.
        var footOfLine = Arranged(text, style, width).Quads.ToArray().Select(quad => MathF.Ceiling(quad.Box.Y / 15));
        // GroupBy keeps the order in which groups first appear, so lines come out in the order of
        // the text.
        var lines = text.Zip(footOfLine).GroupBy(pair => pair.Second, pair => pair.First);
        return string.Join('|', lines.Select(line => string.Concat(line)));
    }

    private static TextLayout Arranged(string text, TextStyle style, float width)
    {
        var layout = new TextLayout();
        layout.Set(text, style);
        layout.Arrange(new Rect(0, 0, width, 100));
        return layout;
    }
}
