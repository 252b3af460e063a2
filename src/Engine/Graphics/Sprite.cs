namespace Yorunami.Engine;

/// <summary>A picture that is part of a texture.</summary>
/// <param name="region">The sprite's part of the texture, in pixels from the texture's upper left.</param>
/// <param name="size">The sprite's size in canvas units.</param>
public sealed class Sprite(Texture texture, Rect region, Vector2 size, Margins border = default) : Asset, IAssetKind<Sprite>
{
    public static string Extension => ".sprite";

    public Texture Texture => texture;
    public Rect Region => region;
    public Vector2 Size => size;

    /// <summary>The nine-slice margins, in canvas units.</summary>
    public Margins Border => border;

    /// <summary>The light that figures before this picture get, if it is the picture of a place.</summary>
    public PlaceLight? Light { get; init; }

    public static Sprite Read(AssetSource source) => SpriteEntry.Read(source);
}
