namespace Yorunami.Engine;

/// <summary>A sprite as bundles hold it: a place on a sheet, in canvas units, so that it fits the sheet at every pixel scale.</summary>
public sealed record SpriteEntry(string Sheet, float SheetWidth, Rect Place, Margins Border)
{
    internal static Sprite Read(AssetSource source)
    {
        var (sheet, sheetWidth, place, border) = source.Json<SpriteEntry>();
        var texture = source.Sibling<Texture>(sheet);
        var scale = texture.Width / sheetWidth;
        var sprite = new Sprite(texture, Rect.Between(place.Min * scale, place.Max * scale), place.Size, border);
        texture.Released += sprite.Release;
        return sprite;
    }
}
