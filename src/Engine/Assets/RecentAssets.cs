namespace Yorunami.Engine;

/// <summary>
/// Keeps the assets that were loaded last, so that a screen that is opened again finds its pictures. The pictures that weren't
/// asked for in the longest time are dropped first. All other assets stay until <see cref="Clear"/>.
/// </summary>
internal sealed class RecentAssets
{
    // How many pixels of 4 bytes a generation of pictures may have. There are two generations: when the younger is full, it
    // becomes the older one, and the older one is dropped.
    private const int MostPixels = 4 << 20;

    private readonly HashSet<Asset> withoutPixels = [];

    private HashSet<Asset> pictures = [], olderPictures = [];
    private int pixels;

    public void Add(Asset asset)
    {
        var texture = asset as Texture ?? (asset as Sprite)?.Texture;
        if (texture is null)
        {
            withoutPixels.Add(asset);
            return;
        }
        if (pictures.Add(texture)) pixels += texture.Width * texture.Height;
        pictures.Add(asset);
        if (pixels < MostPixels) return;

        (pictures, olderPictures) = (olderPictures, pictures);
        pictures.Clear();
        pixels = 0;
    }

    public void Clear()
    {
        foreach (var set in new[] { withoutPixels, pictures, olderPictures }) set.Clear();
        pixels = 0;
    }
}
