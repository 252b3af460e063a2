namespace Yorunami.Engine;

/// <summary>The layers of a stage, painted for the window's size when first needed.</summary>
public sealed class StageArt(StageLayers layers) : Asset, IAssetKind<StageArt>
{
    private const float MoteSharpness = 0.3f;

    private Painted? painted;

    public static string Extension => ".stage";

    public StageLayers Layers => layers;

    public static StageArt Read(AssetSource source) => new(ArtJson.Read<StageLayers>(source.Bytes));

    /// <summary>Paints the layers now, so that showing them costs no frame.</summary>
    public void Prepare()
    {
        if (Raster.ScaleAhead is { } scale) PaintedFor(scale);
    }

    /// <summary>Gives the pixels back; they are painted again when the stage is next shown.</summary>
    internal void Unpaint()
    {
        foreach (var layer in painted?.All ?? []) layer.Texture.Release();
        painted = null;
    }

    internal Painted PaintedFor(float windowScale)
    {
        var scale = Raster.SteppedScale(windowScale);
        if (painted?.Scale == scale) return painted;
        Unpaint();

        // The floor is seen flat: at half its height the tile stays sharp.
        (VectorPicture Picture, Vector2 Scale)[] orders =
        [
            (layers.Backdrop, new(scale)), (layers.Middle, new(scale)), (layers.Near, new(scale)),
            (layers.FloorTile, new(scale, scale / 2)), (layers.Air.Picture, new(scale * MoteSharpness)),
        ];
        painted = new Painted(scale, [.. orders.AsParallel().AsOrdered().Select(order => Paint(order.Picture, order.Scale))]);
        painted.Floor.Texture.Repeat = painted.Floor.Texture.Mipmaps = true;
        return painted;
    }

    protected override void OnReleased() => Unpaint();

    private static Layer Paint(VectorPicture picture, Vector2 scale)
    {
        var raster = Raster.Paint(picture.Bounds, scale, picture.DrawOn);
        return new Layer(raster.ToTexture(), new Cutout(picture.Bounds, new Rect(0, 0, 1, 1), new Coverage(raster)));
    }

    internal sealed record Layer(Texture Texture, Cutout Cutout);

    internal sealed record Painted(float Scale, Layer[] All)
    {
        public Layer Backdrop => All[0];
        public Layer Middle => All[1];
        public Layer Near => All[2];
        public Layer Floor => All[3];
        public Layer Mote => All[4];
    }
}
