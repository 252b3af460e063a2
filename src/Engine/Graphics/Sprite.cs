namespace Yorunami.Engine;

/// <summary>A region of a texture (in pixels from its upper left) with the size it has on the canvas.</summary>
public sealed class Sprite(Texture texture, Rect region, Vector2 size, Margins border = default) : Asset, IAssetKind<Sprite>
{
    public static string Extension => ".sprite";

    public Texture Texture => texture;
    public Rect Region => region;
    public Vector2 Size => size;

    /// <summary>The nine-slice margins, in canvas units.</summary>
    public Margins Border => border;

    /// <summary>What the place that it shows throws on figures; none for a picture of anything else.</summary>
    public PlaceLight? Light { get; init; }

    public static Sprite Read(AssetSource source) => SpriteEntry.Read(source);
}
