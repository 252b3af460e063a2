using System.Numerics;

namespace Yorunami.Pack;

/// <summary>A unit before a place, beside a heading, a title and a row of signs.</summary>
/// <param name="Title">Its lines are joined by ／.</param>
/// <param name="Signs">Drawings of the art folder, joined by blanks.</param>
internal sealed record Poster(
    string Atlas, string Name, Vector2 Size, string Place, string Colour, HeroRecipe Unit,
    string Heading, string Title, string Signs)
{
    public const string RaysFile = FigureSources.Fx + "/rays.svg";

    /// <summary>In place of an atlas, for a poster that a web page shows, at a size of its own.</summary>
    public const string OfPages = "pages";

    /// <summary>Banners slide by as cards, so their rim is part of the picture.</summary>
    public bool IsCard => Atlas is PackedPaths.BannerAtlas or PackedPaths.GachaBannerAtlas;

    public string PlaceFile => $"Art/bg/{Place}.svg";

    public IEnumerable<string> SignFiles =>
        Signs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(sign => $"Art/{sign}.svg");

    public IEnumerable<string> Files => [RaysFile, PlaceFile, .. SignFiles];

    /// <summary>The name of the row's picture with one of its units, counted from 0.</summary>
    public static string NameOf(SourceRow row, int index) => index == 0 ? row["name"] : $"{row["name"]}-{index + 1}";

    public static Poster Read(SourceRow row, HeroRecipe unit, int index = 0)
    {
        var (atlas, size) = row["kind"] switch
        {
            "gacha" => (PackedPaths.GachaBannerAtlas, new Vector2(252, 150)),
            "advert" => (PackedPaths.BannerAtlas, new Vector2(264, 116)),
            "page" => (OfPages, default),
            var other => throw row.Fault($"'{other}' is no kind of poster"),
        };
        return new(
            atlas, NameOf(row, index), size, row["place"], row["colour"], unit, row["heading"], row["title"], row["signs"]);
    }
}
