/*
 * Checks the painter by what ends up in a small picture: blending, clips, materials, batching,
 * broken textures, encoding and text. Most tests pass a drawing action to Paint, which rasterises
 * it at scale 1, and then read single pixels, counted from the lower left. Where the pixels can't
 * show the point, a BatchingPainter hands its batches to a rasteriser that only counts them or
 * records their corners.
 */
namespace Yorunami.Engine.Tests;

public class PainterTests
{
    private static readonly Rect Whole = new(0, 0, 64, 64);
    private static readonly Color Red = new(1, 0, 0);

    [Fact]
    public void ASeeThroughQuadHasNoSeamAndLightAdds()
    {
        var picture = Paint(painter =>
        {
            painter.Fill(Whole, Red.WithAlpha(0.5f));
            Sketch.Quad(painter, null, Whole, new Color(0, 1, 0).Packed(additive: true));
        });

        // Half red over the empty picture gives 0x80, and the added green leaves that red as it
        // is. If the two triangles of a quad both painted their common edge, red would be about
        // 0xBF there.
        Assert.All(Enumerable.Range(0, 64 * 64), i => Assert.Equal(0x80FF00, picture.RgbAt(i % 64, i / 64)));
    }

    [Theory]
    [InlineData(64, 0x0000FF)]
    [InlineData(40, 0xFF0000)]
    public void AnOpaquePictureHidesOnlyWhatItCovers(int clipWidth, int atTheRight)
    {
        var picture = Paint(painter =>
        {
            painter.Fill(Whole, Red);
            // With a clip of 40 the opaque quad doesn't reach x = 60, so the red below it must
            // still be painted there. Leaving out what lies under an opaque quad has to respect
            // its clip.
            painter.PushClip(new Rect(0, 0, clipWidth, 64));
            painter.Opaque = true;
            Sketch.Quad(painter, Sketch.Solid(0, 0, 255), Whole);
        });

        Assert.Equal((0x0000FF, atTheRight), (picture.RgbAt(5, 5), picture.RgbAt(60, 5)));
    }

    [Fact]
    public void ClipsNestAndAreGivenBack()
    {
        var picture = Paint(painter =>
        {
            painter.PushClip(new Rect(0, 0, 20, 64));
            // The inner clip reaches to 64 but counts only within the outer one, which leaves x
            // from 10 to 20. After one PopClip the outer clip holds again, so the white bar starts
            // at 0 and still ends at 20.
            painter.PushClip(new Rect(10, 0, 54, 10));
            painter.Fill(Whole, Red);
            painter.PopClip();
            painter.Fill(new Rect(0, 30, 64, 10), Color.White);
        });

        int[] found =
            [picture.RgbAt(9, 5), picture.RgbAt(10, 5), picture.RgbAt(20, 5), picture.RgbAt(0, 35), picture.RgbAt(20, 35)];
        Assert.Equal([0, 0xFF0000, 0, 0xFFFFFF, 0], found);
    }

    [Fact]
    public void AMaterialCountsWithTheValuesItHadWhenItWasSet()
    {
        var flash = new Material(Shaders.Figure);
        var red = Sketch.Solid(255, 0, 0);
        var picture = Paint(painter =>
        {
            painter.Material = flash;
            Sketch.Quad(painter, red, new Rect(0, 0, 10, 10));
            // The first quad has been handed over but perhaps not rasterised yet. It must stay
            // red, since the new value counts only from the next time the material is set.
            flash.Set("White", 1);
            painter.Material = flash;
            Sketch.Quad(painter, red, new Rect(10, 0, 10, 10));
            painter.Material = new Material(Shaders.Grey);
            Sketch.Quad(painter, red, new Rect(20, 0, 10, 10));
        });

        // The grey 0x4C is 76, the usual weight of red in brightness, 0.299, times 255.
        Assert.Equal([0xFF0000, 0xFFFFFF, 0x4C4C4C], [picture.RgbAt(5, 5), picture.RgbAt(15, 5), picture.RgbAt(25, 5)]);
    }

    [Fact]
    public void WhatIsDrawnBetweenKeepingAndLayingBackFadesAsOnePicture()
    {
        var area = new Rect(0, 0, 20, 20);
        var picture = Paint(painter =>
        {
            painter.Fill(new Rect(0, 0, 64, 64), Color.White);
            painter.KeepPicture(area);
            painter.Fill(area, Color.FromRgb(0x00FF00));
            painter.Fill(area, Red);
            // The white kept before is laid over the red at 0.6, so green and blue become 0.6 *
            // 255 = 153, or 0x99. The green fill leaves no trace, because the red had covered it
            // before the fade. What is painted afterwards lies on top, unfaded.
            painter.CoverWithKept(area, 0.6f);
            painter.Fill(new Rect(0, 0, 10, 20), Color.FromRgb(0x0000FF));
        });

        Assert.Equal([0x0000FF, 0xFF9999, 0xFFFFFF], [picture.RgbAt(5, 5), picture.RgbAt(15, 5), picture.RgbAt(25, 5)]);
    }

    [Fact]
    public void TheWhiteningMaterialFillsAPictureWithItsColourAndFadesWithIt()
    {
        var flash = new Material(Shaders.Whitening);
        var red = Sketch.Solid(255, 0, 0);
        var picture = Paint(painter =>
        {
            Sketch.Quad(painter, red, new Rect(0, 0, 20, 10));
            painter.Material = flash;
            Sketch.Quad(painter, red, new Rect(0, 0, 10, 10));
            // White at 0.2 over the red already there raises green and blue to 0.2 * 255 = 51, or
            // 0x33. The left quad keeps the full white it was drawn with.
            flash.Set("_Color", Color.White.WithAlpha(0.2f));
            painter.Material = flash;
            Sketch.Quad(painter, red, new Rect(10, 0, 10, 10));
        });

        Assert.Equal([0xFFFFFF, 0xFF3333], [picture.RgbAt(5, 5), picture.RgbAt(15, 5)]);
    }

    [Fact]
    public void MoreQuadsThanTheBufferHoldsKeepTheirOrder()
    {
        var picture = Paint(painter =>
        {
            // Each of the four pixels gets 10,000 quads, and only the last one is white. The
            // 160,000 corners are more than 16-bit indices can address, so the work must be split,
            // and a red pixel would betray a wrong order.
            for (var i = 0; i < 40_000; i++) painter.Fill(new Rect(i / 10_000, 0, 1, 1), i % 10_000 == 9_999 ? Color.White : Red);
        });

        Assert.All(Enumerable.Range(0, 4), x => Assert.Equal(0xFFFFFF, picture.RgbAt(x, 0)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.37f)]
    public void BatchingNeverChangesThePicture(float scale)
    {
        Texture[] shared = [Sketch.Solid(255, 0, 0), Sketch.Solid(0, 255, 0), Sketch.Solid(0, 0, 255)];

        // A texture of its own for every quad leaves nothing to batch.
        Assert.Equal(Scatter(texture => new Texture(1, 1, texture.ReadPixels)), Scatter(texture => texture));

        byte[] Scatter(Func<Texture, Texture> use) => SoftRasteriser.Paint(Whole.Size, scale, painter =>
        {
            // The fixed seed makes both runs scatter the same quads, so only the batching can
            // differ. Positions from -8 to 72 let some quads hang over the edges, and the scale of
            // 1.37 puts edges between pixels.
            var random = new Random(1);
            for (var i = 0; i < 300; i++)
                Sketch.Quad(painter, use(shared[random.Next(3)]), new Rect(Up(80) - 8, Up(80) - 8, Up(9), Up(9)));

            float Up(float to) => random.NextSingle() * to;
        }).ReadPixels();
    }

    [Fact]
    public void TheCellsOfAListShareTheirBatches()
    {
        var counter = new BatchCounter();
        var ground = Sketch.Solid(255, 0, 0);
        var icon = Sketch.Solid(0, 255, 0);

        new BatchingPainter(counter).Paint(Whole.Size, 1, painter =>
        {
            // Ground and icon alternate, which in plain order would make 32 batches. The cells
            // don't overlap, so all grounds may be drawn before all icons without changing the
            // picture, and two batches are enough.
            for (var cell = 0; cell < 16; cell++)
            {
                Sketch.Quad(painter, ground, new Rect(cell % 4 * 16, cell / 4 * 16, 15, 15));
                Sketch.Quad(painter, icon, new Rect(cell % 4 * 16 + 4, cell / 4 * 16 + 4, 6, 6));
            }
        });

        Assert.Equal(2, counter.Count);
    }

    [Fact]
    public void ReleasedAndUnreadablePicturesDrawNothing()
    {
        // The host is here to collect the errors. A released texture is passed over in silence,
        // while one whose pixels can't be read is reported once under its name.
        using var host = new HeadlessHost();
        var released = Sketch.Solid(255, 0, 0);
        released.Release();

        var picture = Paint(painter =>
        {
            Sketch.Quad(painter, released, Whole);
            Sketch.Quad(painter, new Texture(4, 4, () => throw new IOException()) { Name = "torn" }, Whole);
        });

        Assert.Equal(0, picture.RgbAt(5, 5));
        Assert.Contains("torn", Assert.Single(host.Errors).Text);
    }

    [Fact]
    public void PicturesSurviveEncodingAndRubbishIsNoPicture()
    {
        var picture = Paint(painter => painter.Fill(new Rect(0, 32, 64, 32), Color.White));

        Assert.Equal(picture.ReadPixels(), Pictures.Decode(picture.EncodePng())!.ReadPixels());
        // JPEG loses detail, so only one pixel is compared, deep inside the white half and far
        // from its edge at y = 32. PNG must give back every byte.
        Assert.Equal(0xFFFFFF, Pictures.Decode(picture.EncodeJpeg())!.RgbAt(8, 56));
        Assert.Null(Pictures.Decode([1, 2, 3]));
        Assert.Null(Pictures.Decode([]));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TextLiesOverItsRimAndShadow(int scale)
    {
        var layout = new TextLayout();
        layout.Set("■", new TextStyle { Size = 40, Alignment = TextAlignment.Centre, Rim = 6, RimColor = Red, Shadow = 6 });
        layout.Arrange(Whole);

        var picture = SoftRasteriser.Paint(Whole.Size, scale, painter => layout.Draw(painter, Matrix3x2.Identity, Color.White));

        // The heights run up the middle column: empty, red, white, red, empty. The red at 9 lies
        // 23 below the middle, but at 54, only 22 above it, there is nothing: the shadow lengthens
        // the shape downwards only.
        int[] heights = [4, 9, 32, 49, 54];
        Assert.Equal([0, 0xFF0000, 0xFFFFFF, 0xFF0000, 0], heights.Select(y => picture.RgbAt(32 * scale, y * scale)));
    }

    [Fact]
    public void ATextThatStoodStillFollowsEveryChange()
    {
        var record = new VertexRecord();
        var painter = new BatchingPainter(record);
        var seen = new TextLayout();
        var scale = 1;
        var place = Matrix3x2.Identity;
        var tint = Color.White;
        Action<TextLayout>[] changes =
        [
            text => text.Set("夜の町", TextStyle.Default),
            text => text.Arrange(Whole),
            text => text.Quads[1].TopColor = Red,
            _ => place = Matrix3x2.CreateTranslation(3, 0),
            _ => tint = Red,
            _ => scale = 2,
            text => text.Arrange(Whole with { Y = 9 }),
            text => text.Set("町", TextStyle.Default),
            text => text.Arrange(Whole),
        ];

        for (var done = 1; done <= changes.Length; done++)
        {
            // The fresh text gets all changes so far and is drawn for the first time, while the
            // seen one was drawn after each change. Any result kept too long from an earlier
            // drawing would make the two differ.
            var fresh = new TextLayout();
            foreach (var change in changes[..done]) change(fresh);
            changes[done - 1](seen);
            Assert.Equal(Drawn(fresh), Drawn(seen));
        }
        // Guards against a test that passes because nothing was ever drawn, as empty lists are
        // equal too.
        Assert.NotEmpty(record.Corners);

        (Texture?, Vertex)[] Drawn(TextLayout text)
        {
            record.Corners.Clear();
            painter.Paint(Whole.Size, scale, _ => text.Draw(painter, place, tint));
            // The corners are copied because the next call clears the list.
            return [.. record.Corners];
        }
    }

    private static Texture Paint(Action<Painter> draw) => SoftRasteriser.Paint(Whole.Size, 1, draw);

    private sealed class BatchCounter : IRasteriser
    {
        public int Count { get; private set; }

        public void Draw(
            ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<Batch> batches, float pixelScale) =>
            Count += batches.Length;
    }

    private sealed class VertexRecord : IRasteriser
    {
        public List<(Texture?, Vertex)> Corners { get; } = [];

        public void Draw(
            ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<Batch> batches, float pixelScale)
        {
            foreach (var (settings, first, count) in batches)
            {
                // Following the indices gives the corners in drawing order with their texture, so
                // the comparison doesn't depend on how vertices are stored.
                foreach (var index in indices.Slice(first, count)) Corners.Add((settings.Texture, vertices[index]));
            }
        }
    }
}
