/*
 * Checks that RowList shows long lists with few rows, which it moves and fills anew as the content
 * scrolls. Make builds the scroll area and the list, MakeRow counts the rows made, and Fill
 * records each key and names the row after it, so tests can tell from a row's name which entry it
 * shows. Most tests scroll by setting the content's position and then step the host, since the
 * rows follow in a frame. The choice belongs to the list and not to a row, so it survives while
 * its entry is out of sight.
 */
namespace Yorunami.Client.Tests;

public class RowListTests : WidgetTest
{
    /// <summary>
    /// Height is the side of the square view. Pitch is a row of 40 and a spacing of 10, so six
    /// lines fit and a seventh may be partly visible.
    /// </summary>
    private const int Height = 300, Pitch = 50;

    private readonly List<int> filled = [];
    private ScrollArea scroll = null!;
    private int made;

    /// <summary>
    /// Show makes 300 / 50 + 1 = 7 lines at once. With five columns that is 35 rows, with four rows
    /// to a column 28.
    /// </summary>
    [Theory]
    [InlineData("<ColumnLayout {0} at='0 0 300 0' spacing='10'/>", Axis.Vertical, 1, 7)]
    [InlineData("<GridLayout {0} at='0 0 300 0' cellSize='40 40' spacing='10 10' columns='5'/>", Axis.Vertical, 5, 7)]
    [InlineData("<RowLayout {0} at='0 0 0 300' spacing='10'/>", Axis.Horizontal, 1, 7)]
    [InlineData("<GridLayout {0} at='0 0 0 300' cellSize='40 40' spacing='10 10' rows='4'/>", Axis.Horizontal, 4, 7)]
    public void AThousandEntriesMakeFewRowsWhichScrollingFillsAnew(string place, Axis way, int lineLength, int lines)
    {
        var list = Make(place, way);
        list.Show(Enumerable.Range(0, 1000));
        Assert.Equal(lines * lineLength, made);

        // The places go forward, back and far away. The last is the end of the list: with one
        // entry a line, 1000 × 50 - 10 - 300 = 49690, as no spacing follows the last row.
        foreach (var passed in (int[])[0, 130, 20, 2000, 1925, 1000 / lineLength * Pitch - 10 - Height])
        {
            // Horizontal content moves to the left, which is negative, while vertical content
            // moves up, which is positive.
            scroll.Content!.AnchoredPosition = way == Axis.Horizontal ? new Vector2(-passed, 0) : new Vector2(0, passed);
            Host.Step();
            for (var number = 0; number < 1000; number++)
            {
                var start = number / lineLength * Pitch;
                if (start + 40 <= passed || start >= passed + Height) continue;
                var row = list.RowOf(number)!.Transform;
                Assert.Equal($"{number}", row.Owner.Name);
                // The position is that of the row's centre, 20 after its start. Downwards it is
                // negative, hence Math.Abs.
                Assert.Equal(start + 20, Math.Abs(row.AnchoredPosition[(int)way]), tolerance: 0.01);
            }
        }

        Host.Run(1);
        // Rows may still be added after scrolling, but their number stays tied to the lines in
        // view: at most 24 for the plain column of 1000 entries.
        Assert.InRange(made, 0, 3 * (lines + 1) * lineLength);
    }

    [Fact]
    public void EntriesThatComeGoAndMoveLeavePlaceAndSelection()
    {
        var list = Make("<ColumnLayout {0} at='0 0 300 0' spacing='10'/>");
        list.Show(Enumerable.Range(0, 100));
        Host.StepFrames(2);
        list.Chosen = 42;
        Assert.Equal("42", list.Reveal(42)!.Owner.Name);
        var place = scroll.Content!.AnchoredPosition;
        var row = list.RowOf(44);

        list.Show(Enumerable.Range(0, 200).Where(number => number != 43));
        Host.StepFrames(2);
        Assert.Equal((place, 42), (scroll.Content.AnchoredPosition, Chosen()));
        // Entry 44 has moved up by one since 43 went, yet it keeps the same row, so rows are
        // matched by key and not by index.
        Assert.Same(row, list.RowOf(44));

        list.Show(Enumerable.Range(0, 100).Reverse());
        Host.StepFrames(2);
        // In reverse order 42 is entry 57 and out of sight, so no visible row is marked. Revealing
        // it shows that the choice was kept.
        Assert.Equal((place, null), (scroll.Content.AnchoredPosition, Chosen()));
        list.Reveal(42);
        Assert.Equal(42, Chosen());

        list.Show([42, 7]);
        Host.Run(1);
        // Two entries do not fill the view, so the list has to come back to the top from where it
        // was scrolled.
        Assert.Equal((0, 42), (MathF.Round(scroll.Content.AnchoredPosition.Y), Chosen()));
        Assert.Equal(["42", "7"], Shown());
        list.Show([]);
        list.Show([7]);
        Assert.Equal(["7"], Shown());

        List<string> Shown() => [.. scroll.Content!.Owner.Children.Where(row => row.IsActive).Select(row => row.Name)];

        // Rows that were put aside learn of a choice too.
        list.Show(Enumerable.Range(0, 100), from: 0);
        list.Chosen = 1;
        list.Reveal(60);
        list.Chosen = 61;
        list.Reveal(0);
        Assert.Null(Chosen());

        // Mark uses Enabled to show the choice. SingleOrDefault gives null if no row is marked and
        // throws if two are.
        int? Chosen() => list.Shown.SingleOrDefault(each => each.Enabled)?.Owner.Name.ToInt();
    }

    /// <summary>
    /// A revealed entry comes to the top where the list is long enough. For 999 the scrolling stops
    /// at 49690, within the tolerance of 994 × 50 = 49700.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(500, 500)]
    [InlineData(999, 994)]
    public void AnEntryOutOfSightCanBeAskedFor(int key, int first)
    {
        var list = Make("<ColumnLayout {0} at='0 0 300 0' spacing='10'/>");
        list.Show(Enumerable.Range(0, 1000));
        Assert.Null(list.RowOf(500));
        Assert.Equal($"{key}", list.Reveal(key)!.Owner.Name);
        Host.Step();
        Assert.Equal(first * Pitch, scroll.Content!.AnchoredPosition.Y, tolerance: 10);
        // The keys end at 999, so a key that is not in the list gives null.
        Assert.Null(list.Reveal(1000));
    }

    [Fact]
    public void ScrollingFillsEachRowOnceAndAtMostOneAFrame()
    {
        var list = Make("<ColumnLayout {0} at='0 0 300 0' spacing='10'/>");
        list.Show(Enumerable.Range(0, 1000));
        Host.Run(1);
        // What was filled during the first second, before any scrolling, must not count below.
        filled.Clear();
        // Steps of 5 bring a new line into view every tenth frame, 20 lines in all.
        for (var way = 0; way <= 20 * Pitch; way += 5)
        {
            scroll.Content!.AnchoredPosition = new Vector2(0, way);
            var before = filled.Count;
            Host.Step();
            Assert.InRange(filled.Count, before, before + 1);
        }

        // Fewer than 20 fills are allowed, because some rows can have been filled ahead. No entry
        // may be filled twice while scrolling one way.
        Assert.InRange(filled.Count, 10, 21);
        Assert.Equal(filled.Count, filled.Distinct().Count());
    }

    [Fact]
    public void RowsOfSeveralKindsShowOnlyTheirOwnEntries()
    {
        // Called for the scroll area it sets up. The list it returns stays unused, as the next one
        // fills the same content.
        Make("<ColumnLayout {0} at='0 0 300 0' spacing='10'/>");
        // The maker is chosen by entry: images below 500, texts from there on.
        RowList<int, Component> list = new(
            scroll.Content!.Owner, number => number < 500 ? MakeRow : MakeText, number => number, (row, number) =>
            {
                // Fails if a row put aside by one kind is handed to an entry of the other.
                Assert.Equal(number < 500, row is Image);
                row.Owner.Name = $"{number}";
            });
        list.Show(Enumerable.Range(0, 1000));

        // The jumps cross the border at 500 in both directions, and 498 has both kinds in view at
        // once.
        foreach (var key in (int[])[0, 498, 505, 900, 520, 490, 40])
        {
            Assert.Equal($"{key}", list.Reveal(key)!.Owner.Name);
            Host.Run(1);
            // The rows the list reports are exactly the active children, in the same order, so no
            // row of the other kind is left on show.
            Assert.Equal(list.Shown.Select(row => row.Owner), scroll.Content.Owner.Children.Where(row => row.ActiveSelf));
        }

        Assert.InRange(scroll.Content.Owner.Children.Length, 1, 50);

        static Component MakeText(SceneObject place)
        {
            var row = new SceneObject("text", place);
            row.Transform.Size = new Vector2(40);
            return row.Add<Text>();
        }
    }

    private RowList<int, Image> Make(string place, Axis way = Axis.Vertical)
    {
        // Goes into the {0} of the layout markup. The name is what content='rows' looks up, and
        // the fitters let the content grow with its entries.
        const string Rows =
            "name='rows' anchor='left top' pivot='left top' SizeFitter.fitsWidth='true' SizeFitter.fitsHeight='true'";
        var axes = way == Axis.Horizontal ? "horizontal='true' vertical='false'" : "horizontal='false' vertical='true'";
        scroll = Make<ScrollArea>($"""
            <ScrollArea at='200 200 {Height} {Height}' content='rows' {axes}>
              {string.Format(place, Rows)}
            </ScrollArea>
            """);
        return new(scroll.Content!.Owner, MakeRow, number => number, Fill) { Mark = (row, isChosen) => row.Enabled = isChosen };
    }

    private Image MakeRow(SceneObject place)
    {
        // Counts rows made, not entries shown. A row that is used again does not pass through
        // here.
        made++;
        var row = new SceneObject("row", place);
        row.Transform.Size = new Vector2(40);
        return row.Add<Image>();
    }

    private void Fill(Image row, int number)
    {
        filled.Add(number);
        row.Owner.Name = $"{number}";
    }
}
