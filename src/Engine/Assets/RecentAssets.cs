namespace Yorunami.Engine;

/// <summary>
/// Keeps what was asked for lately, whoever else refers to it, so that a screen that is opened again finds its pictures.
/// Those of screens that were left long ago make room.
/// </summary>
internal sealed class RecentAssets
{
    /// <summary>Of 4 bytes each. Up to twice as many are kept.</summary>
    private const int MostPixels = 4 << 20;

    private readonly HashSet<Asset> others = [];
    private HashSet<Asset> pictures = [], olderPictures = [];
    private int pixels;

    public void Add(Asset asset)
    {
        if ((asset as Texture ?? (asset as Sprite)?.Texture) is not { } texture)
        {
            others.Add(asset);
            return;
        }
        if (pictures.Add(texture)) pixels += texture.Width * texture.Height;
        pictures.Add(asset);
        if (pixels < MostPixels) return;
        (pictures, olderPictures, pixels) = (olderPictures, pictures, 0);
        pictures.Clear();
    }

    public void Clear()
    {
        foreach (var set in new[] { others, pictures, olderPictures }) set.Clear();
        pixels = 0;
    }
}
