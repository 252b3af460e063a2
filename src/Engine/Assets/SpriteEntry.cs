using System.Text.Json.Serialization;

namespace Yorunami.Engine;

/// <summary>
/// A sprite as bundles hold it: a place on a sheet, in canvas units, so that it fits the sheet at every pixel scale.
/// </summary>
public sealed record SpriteEntry(string Sheet, float SheetWidth, Rect Place, Margins Border)
{
    /// <summary>Stands in for the sheet where there are too many large pictures to ship as pixels.</summary>
    public VectorPicture? Vector { get; init; }

    /// <summary>For the picture of a whole place.</summary>
    public PlaceLight? Light { get; init; }

    /// <summary>The sheet is mostly seen much smaller than it is drawn.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public bool IsShrunk { get; init; }

    public static SpriteEntry Of(VectorPicture picture) =>
        new("", picture.Bounds.Width, picture.Bounds, default) { Vector = picture };

    internal static Sprite Read(AssetSource source)
    {
        var entry = source.Json<SpriteEntry>();
        var (sheet, sheetWidth, place, border) = entry;
        var texture = entry.Vector?.ToTexture(Resources.PixelScale) ?? source.Sibling<Texture>(sheet);
        if (entry.IsShrunk) texture.Mipmaps = true;
        var scale = texture.Width / sheetWidth;
        var cut = Rect.Between(place.Min * scale, place.Max * scale);
        var sprite = new Sprite(texture, cut, place.Size, border) { Light = entry.Light };
        texture.Released += sprite.Release;
        return sprite;
    }
}
