using System.Text.Json.Serialization;

namespace Yorunami.Engine;

/// <summary>
/// The form in which bundles hold a sprite: its place on a sheet with many pictures. The place is measured in canvas units, so
/// that it fits the sheet at any pixel scale.
/// </summary>
/// <param name="SheetWidth">The width of the sheet or, for a sprite that isn't on a sheet, of its own texture.</param>
public sealed record SpriteEntry(string Sheet, float SheetWidth, Rect Place, Margins Border)
{
    /// <summary>
    /// The sprite's drawing, if the sprite isn't on a sheet. Large pictures are shipped as drawings, since their pixels would
    /// take too much room.
    /// </summary>
    public VectorPicture? Vector { get; init; }

    /// <summary>The light on figures that stand in front of this picture. Null if the picture doesn't show a place.</summary>
    public PlaceLight? Light { get; init; }

    /// <summary>Whether the sheet is mostly shown much smaller than it was drawn.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public bool IsShrunk { get; init; }

    public static SpriteEntry Of(VectorPicture picture)
    {
        // The sprite shows the whole texture, wherever on its canvas the picture was drawn.
        var place = picture.Bounds with { X = 0, Y = 0 };
        return new SpriteEntry("", place.Width, place, default) { Vector = picture };
    }

    internal static Sprite Read(AssetSource source)
    {
        var entry = source.Json<SpriteEntry>();
        var (sheet, sheetWidth, place, border) = entry;
        var texture = entry.Vector?.ToTexture(Resources.Current.PictureScale) ?? source.Sibling<Texture>(sheet);
        if (entry.IsShrunk) texture.Mipmaps = true;
        var scale = texture.Width / sheetWidth;
        var cut = Rect.Between(place.Min * scale, place.Max * scale);
        var sprite = new Sprite(texture, cut, place.Size, border) { Light = entry.Light };
        texture.Released += sprite.Release;
        return sprite;
    }
}
