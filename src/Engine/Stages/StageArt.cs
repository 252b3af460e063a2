namespace Yorunami.Engine;

/// <summary>The drawings of a stage, which are painted as pixels for the window's size when they are first needed.</summary>
public sealed class StageArt(StageLayers layers) : Asset, IAssetKind<StageArt>
{
    // The scale at which the motes, the things in the air, are painted, compared with the other layers. They are small and move,
    // so they can be less sharp.
    private const float MoteSharpness = 0.3f;

    private Task<Painted>? painting;
    private float paintedScale;

    public static string Extension => ".stage";

    public StageLayers Layers => layers;

    public static StageArt Read(AssetSource source) => new(ArtJson.Read<StageLayers>(source.Bytes));

    /// <summary>Begins to paint the layers before they are needed, so that no frame has to wait for them.</summary>
    public void Prepare()
    {
        // Without a window, stages are hardly ever drawn.
        if (HostWindow.IsOpen) BeginPainting(Host.Current.PixelScale);
    }

    /// <summary>Frees the pixels. They are painted again when the stage is next shown.</summary>
    internal void Unpaint()
    {
        // The textures of an unfinished painting were never drawn, so OpenGL has none of them. The pixels are left to the garbage
        // collector.
        if (painting is { IsCompletedSuccessfully: true })
            foreach (var layer in painting.Result.All) layer.Texture.Release();
        painting = null;
    }

    internal Painted PaintedFor(float pixelScale) => BeginPainting(pixelScale).Result;

    protected override void OnReleased() => Unpaint();

    private Task<Painted> BeginPainting(float pixelScale)
    {
        var scale = Raster.SteppedScale(pixelScale);
        if (scale != paintedScale) Unpaint();
        paintedScale = scale;
        return painting ??= PaintLayers(scale);
    }

    private Task<Painted> PaintLayers(float scale)
    {
        // In the order in which Painted names them. The floor is seen at a flat angle, so its tile needs only half its height.
        (VectorPicture Picture, Vector2 Scale)[] pictures =
        [
            (layers.Backdrop, new(scale)), (layers.Middle, new(scale)), (layers.Near, new(scale)),
            (layers.FloorTile, new(scale, scale / 2)), (layers.Air.Picture, new(scale * MoteSharpness)),
        ];
        var jobs = pictures.Select(each => Task.Run(() => Paint(each.Picture, each.Scale)));
        return Task.WhenAll(jobs).ContinueWith(all =>
        {
            var painted = new Painted(all.Result);
            painted.Floor.Texture.Repeat = painted.Floor.Texture.Mipmaps = true;
            return painted;
        });
    }

    private static Layer Paint(VectorPicture picture, Vector2 scale)
    {
        var raster = Raster.Paint(picture.Bounds, scale, picture.DrawOn);
        return new Layer(raster.ToTexture(), new Cutout(picture.Bounds, new Rect(0, 0, 1, 1), new Coverage(raster)));
    }

    internal sealed record Layer(Texture Texture, Cutout Cutout);

    internal sealed record Painted(Layer[] All)
    {
        public Layer Backdrop => All[0];
        public Layer Middle => All[1];
        public Layer Near => All[2];
        public Layer Floor => All[3];
        public Layer Mote => All[4];
    }
}
