using SkiaSharp;

namespace Yorunami.Engine;

/// <summary>
/// Shows a stage as a single picture on a canvas, stretched over the object's rectangle. Nothing moves in it except rain.
/// </summary>
public sealed class StagePicture : Graphic
{
    private const float HorizonFromTop = 236, FloorFromTop = 350;
    private const float TileWidthAtLowerEdge = 600;

    // How far a floor tile reaches back. 1 is the distance from the eye to the floor at the lower edge of the picture.
    private const float TileDepth = 1.13f;

    private const float FarShadeHeight = 110;

    private const float LightingSeconds = 0.2f;

    private static readonly Rect PictureArea = Rect.Between(Vector2.Zero, Screen.ReferenceSize);
    private static readonly SKColor FarShade = new(0x12, 0x0D, 0x33, 0x40);
    private static readonly Color Unlit = Color.FromRgb(0x1B1250);

    private Task? painting;
    private Texture? texture;
    private float? paintedScale;
    private double lastDarkAt = double.NegativeInfinity;

    /// <summary>
    /// The stage to show. In a window, another thread begins to paint the stage as soon as this is set. Until the stage is
    /// painted, the picture is dark.
    /// </summary>
    public StageArt? Art
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            paintedScale = null;
            if (value != null && HostWindow.IsOpen) RepaintIfOutdated(value.Layers, Host.Current.PixelScale);
        }
    }

    protected override void OnDestroyed() => texture?.Release();

    protected override void Draw(in Brush brush, in Matrix3x2 toScreen)
    {
        if (Art == null) return;
        var painter = brush.Painter;
        RepaintIfOutdated(Art.Layers, painter.PixelScale);

        // Without a window, drawing waits until the stage is painted.
        if (HostWindow.IsOpen && !painting!.IsCompleted) lastDarkAt = Clock.RealTime;
        var light = Math.Min((float)(Clock.RealTime - lastDarkAt) / LightingSeconds, 1);
        if (light < 1) Fill(picture: null, Unlit * brush.Tint, toScreen, painter);
        if (light <= 0) return;
        var tint = Color.WithAlpha(Color.A * light) * brush.Tint;
        Fill(texture, tint, toScreen, painter);
        if (Art.Layers.Rains)
            Shower.Draw(painter, Transform.Rect.Size, Matrix3x2.CreateTranslation(Transform.Rect.Min) * toScreen, tint);
    }

    private void Fill(Texture? picture, Color tint, Matrix3x2 toScreen, Painter painter)
    {
        var rect = Transform.Rect;
        painter.Opaque = tint.A >= 1;
        painter.Quads(picture, [Corner(0, 1), Corner(0, 0), Corner(1, 0), Corner(1, 1)]);
        painter.Opaque = false;

        Vertex Corner(float across, float down) => new(
            Vector2.Transform(new Vector2(rect.Min.X + across * rect.Width, rect.Max.Y - down * rect.Height), toScreen),
            new Vector2(across, down), tint.Packed());
    }

    private static void Paint(SKCanvas canvas, StageLayers layers)
    {
        layers.Backdrop.DrawOn(canvas);
        PaintFloor(canvas, layers.FloorTile);
        using (new SKAutoCanvasRestore(canvas))
        {
            // The middle layer ends just below the floor's far edge, but its drawing goes on. So the drawing is cut off here.
            canvas.ClipRect(SKRect.Create(PictureArea.Width, layers.Middle.Bounds.Height));
            layers.Middle.DrawOn(canvas);
        }

        layers.Near.DrawOn(canvas);
    }

    private static void PaintFloor(SKCanvas canvas, VectorPicture tile)
    {
        var raster = Raster.Paint(tile.Bounds, Vector2.One, tile.DrawOn);
        using var pixels = raster.Pixels;
        using var image = SKImage.FromPixelCopy(Pictures.Format(raster.Width, raster.Height), pixels.Bytes);
        var across = TileWidthAtLowerEdge / raster.Width;
        var back = -TileDepth / raster.Height;
        var middle = PictureArea.Width / 2;

        // The floor is covered with tiles, on which each point has a place (u, v). At the lower edge of the picture v is 0. Since
        // y points down in the tile's drawing, and so towards the viewer, v is negative further back. The distance from the eye
        // is d = 1 + back · v, which grows there, since back is negative too. The point is shown at x = middle + across · u / d
        // and y = HorizonFromTop + (PictureArea.Height − HorizonFromTop) / d. The rows of the matrix give x · d, y · d and d.
        var inPerspective = new SKMatrix(
            across, middle * back, middle,
            0, HorizonFromTop * back, PictureArea.Height,
            0, back, 1);
        using var tiles = image.ToShader(
            SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear), inPerspective);
        using var shade = SKShader.CreateLinearGradient(
            new(0, FloorFromTop), new(0, FloorFromTop + FarShadeHeight), [FarShade, FarShade.WithAlpha(0)],
            SKShaderTileMode.Clamp);
        CoverFloor(tiles);
        CoverFloor(shade);

        void CoverFloor(SKShader shader)
        {
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(0, FloorFromTop, PictureArea.Width, PictureArea.Height - FloorFromTop, paint);
        }
    }

    private void RepaintIfOutdated(StageLayers layers, float pixelScale)
    {
        var scale = Raster.SteppedScale(pixelScale);
        if (scale != paintedScale) Repaint(layers, scale);
    }

    private void Repaint(StageLayers layers, float scale)
    {
        var (width, height) = Raster.SizeOf(PictureArea, new Vector2(scale));
        var raster = new Raster(width, height);
        texture?.Release();
        painting = Task.Run(() =>
        {
            raster.Pixels.Clear();
            raster.Paint(PictureArea, canvas => Paint(canvas, layers));
        });
        texture = raster.ToTexture(painting);
        paintedScale = scale;
    }
}
