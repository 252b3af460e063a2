/*
 * Checks the geometry and colours that images, masks and layouts send to the painter. A test sets
 * up boxes under the canvas root, calls Draw, and examines the vertices, bounds, area and clips
 * that the recording painter has collected. Positions are compared relative to Middle, with y
 * pointing up, and texture coordinates are fractions of Sheet.
 */
namespace Yorunami.Engine.Tests;

public class CanvasDrawingTests : CanvasTest
{
    /// <summary>
    /// At 100 by 100 pixels of four bytes each, pixel 10 of the sheet lies at texture coordinate
    /// 0.1.
    /// </summary>
    private static readonly Texture Sheet = new(100, 100, () => new byte[40_000]);

    [Fact]
    public void TheThreeAlphasMultiply()
    {
        var group = new SceneObject("group", Root).Add<AlphaGroup>();
        var image = Box("image", parent: group.Owner).Get<Image>()!;
        group.Alpha = 0.5f;
        image.Alpha = 0.8f;
        image.RendererAlpha = 0.5f;
        // The product 0.5 * 0.8 * 0.5 is 0.2, and 0.2 * 255 is 51. Alpha sits in the top byte of a
        // packed colour.
        Assert.All(Draw().Vertices, vertex => Assert.Equal(51u, vertex.Color >> 24));
    }

    [Fact]
    public void AGradientThatBeginsClearIsDrawn()
    {
        var image = Box("shade").Get<Image>()!;
        image.Color = Color.Black.WithAlpha(0);
        image.EndColor = Color.Black;
        // An image whose first colour is clear must not be skipped as invisible, since its end
        // colour still shows.
        Assert.Contains(Draw().Vertices, vertex => vertex.Color == Color.Black.Packed());
    }

    [Fact]
    public void TreeOrderDecidesWhateverTheDepth()
    {
        Box("first").Transform.LocalPosition = new Vector3(0, 0, -500);
        Box("second").Get<Image>()!.Color = Color.Black;
        // The last vertex belongs to what was drawn last, so it must be the black of the second
        // box although the first lies at another depth.
        Assert.Equal(Color.Black.Packed(), Draw().Vertices[^1].Color);
    }

    [Theory]
    [InlineData(FillMode.FromLeft, 0.25f, -50, -50, 25, 100)]
    [InlineData(FillMode.FromTop, 0.25f, -50, 25, 100, 25)]
    [InlineData(FillMode.Clockwise, 0.25f, 0, 0, 50, 50)]
    [InlineData(FillMode.CounterClockwise, 0.5f, -50, -50, 50, 100)]
    [InlineData(FillMode.Clockwise, 0.875f, -50, -50, 100, 100)]
    public void AFillShowsItsShare(FillMode mode, float fill, float x, float y, float width, float height)
    {
        var image = Box("image").Get<Image>()!;
        image.FillMode = mode;
        image.Fill = fill;
        // The box covers 10,000 square units, so a quarter fill must draw 2,500. Round fills start
        // at the top middle: a clockwise quarter takes the upper right, and 0.875 already touches
        // all four sides, so there only the area tells it from a full image.
        var drawn = Draw();
        Assert.Equal(fill * 10_000, drawn.Area, 1f);
        Assert.True(Vector2.Distance(Middle + new Vector2(x, y), drawn.Bounds.Min) < 0.01f);
        Assert.True(Vector2.Distance(new Vector2(width, height), drawn.Bounds.Size) < 0.01f);
    }

    [Theory]
    [InlineData(200, 1, "0 10 180 200")]
    [InlineData(200, 2, "0 20 160 200")]
    [InlineData(15, 1, "0 5 15")]
    public void NineSliceMarginsKeepTheirSizeWhileTheyFit(float width, float scale, string columns)
    {
        var image = Box("image", width).Get<Image>()!;
        // The left margin is 10 and the right one 20, which puts the inner columns at 10 and 180
        // of 200. Scale 2 doubles both margins. At width 15 the 30 units of margin are halved to 5
        // and 10, so the two inner columns fall together at 5.
        image.Sprite = new Sprite(Sheet, new Rect(0, 0, 50, 50), new(50), new Margins(10, 10, 20, 10));
        image.SliceScale = scale;
        var drawn = Draw();
        var lines = drawn.Vertices.Select(vertex => MathF.Round(vertex.Position.X - drawn.Bounds.X)).Distinct().Order();
        Assert.Equal(columns, string.Join(' ', lines));
    }

    [Theory]
    [InlineData(0, 0.1f, 0.6f)]
    [InlineData(90, 0.1f, 0.6f)]
    [InlineData(4, 0.08f, 0.62f)]
    public void OnlyATiltedSpriteRunsOutIntoTheClearRoomAroundIt(float degrees, float from, float to)
    {
        var image = Box("image").Get<Image>()!;
        // The sprite spans pixels 10 to 60, hence 0.1 to 0.6. Tilted by 4 degrees it reaches two
        // sheet pixels further on each side; a quarter turn keeps its edges straight and adds
        // nothing.
        image.Sprite = new Sprite(Sheet, new Rect(10, 10, 50, 50), new(50));
        image.Transform.LocalAngles = new Vector3(0, 0, degrees);
        var shown = Draw().Vertices.ConvertAll(vertex => vertex.Uv.X);
        Assert.Equal((from, to), (MathF.Round(shown.Min(), 3), MathF.Round(shown.Max(), 3)));
    }

    [Theory]
    [InlineData(FillMode.Clockwise, "-1 50, -1 0, 49.3 -50.7, -0.7 -0.7")]
    [InlineData(FillMode.CounterClockwise, "1 50, 1 0, -49.3 -50.7, 0.7 -0.7")]
    public void ASectorOfASpriteFadesOutOverAPixelAtBothCuts(FillMode mode, string clear)
    {
        var image = Box("image").Get<Image>()!;
        image.Sprite = new Sprite(Sheet, new Rect(10, 10, 50, 50), new(50));
        image.FillMode = mode;
        // This share is 135 degrees, so the cuts run from the centre to the top middle and to a
        // lower corner. The clear vertices lie one pixel outside each cut, at a right angle to it:
        // 1 beside the upright one, and 0.7 along both axes beside the slanted one.
        image.Fill = 0.375f;
        var places = Draw().Vertices.Where(vertex => vertex.Color == 0).Select(vertex => vertex.Position - Middle)
            .Select(place => FormattableString.Invariant($"{place.X:0.#} {place.Y:0.#}"));
        Assert.Equal(clear, string.Join(", ", places));
    }

    [Fact]
    public void TilesAreCutAtTheEdgeAndAReleasedSpriteLeavesNothing()
    {
        var image = Box("image", 120, 50).Get<Image>()!;
        image.Sprite = new Sprite(Sheet, new Rect(0, 0, 50, 50), new(50));
        image.Mode = ImageMode.Tiled;
        // Every second vertex gives opposite corners of a quad, so each pair is a tile's left and
        // right edge. A width of 120 holds two tiles of 50 and 20 units of a third, which ends at
        // pixel 20 of the sheet.
        var edges = Draw().Vertices.Where((_, i) => i % 2 == 0).Select(vertex => MathF.Round(vertex.Uv.X, 2));
        Assert.Equal([0, 0.5f, 0, 0.5f, 0, 0.2f], edges);
        image.Sprite.Release();
        Assert.Empty(Draw().Vertices);
    }

    [Fact]
    public void AMaskClipsAndSparesWhatLiesOutside()
    {
        var mask = Box("mask");
        mask.Add<Mask>();
        Box("outside", parent: mask, at: new(0, 200));
        var drawn = Draw();
        // Only the mask's own quad is left, as the other box lies wholly outside the clip.
        Assert.Equal(4, drawn.Vertices.Count);
        Assert.Equal(100, Assert.Single(drawn.Clips).Width, 0.01f);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        var area = Box("list", 300, 300).Add<ScrollArea>();
        area.Owner.Add<Mask>();
        area.Content = Box("content", 300, 0, area.Owner).Transform;
        area.Content.Owner.Add<ColumnLayout>().ChildHeight = ChildSize.Preferred;
        area.Content.Owner.Add<SizeFitter>().FitsHeight = true;
        for (var i = 0; i < 20; i++) Box("row", parent: area.Content.Owner).Add<Button>().Owner.Add<Text>().Value = "ヨルナミ";
        Root.Add<Animator>().Clips =
            [new("spin", 0.1f, true, [new("list", ClipProperty.X, [new(0, new(0)), new(0.1f, new(9))])], [])];
        MoveTo(0, 0);
        var painter = new RecordingPainter();
        var allocated = 0L;
        for (var frame = 0; frame < 40; frame++)
        {
            // The first twenty frames may allocate while buffers grow and caches fill; only the
            // twenty after them are measured.
            if (frame == 20) allocated = GC.GetAllocatedBytesForCurrentThread();
            Host.Step();
            // Clear keeps a list's capacity, so the recorder adds no allocations of its own.
            painter.Vertices.Clear();
            painter.Clips.Clear();
            Canvas.DrawBelowOverlays(painter);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocated);
        // Without this check the test would also pass if nothing were drawn.
        Assert.NotEmpty(painter.Vertices);
    }
}
