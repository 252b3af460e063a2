using System.Numerics;

namespace Yorunami.Pack;

/// <summary>What is on a poster: a unit in a place, and beside it a heading, a title and a row of signs.</summary>
/// <param name="Title">The lines of the title, joined by ／.</param>
/// <param name="Signs">The names of drawings in the art folder, joined by blanks.</param>
internal sealed record Poster(
    string Atlas, string Name, Vector2 Size, string Place, string Colour, HeroRecipe Unit,
    string Heading, string Title, string Signs)
{
    public const string RaysFile = FigureSources.Fx + "/rays.svg";

    /// <summary>
    /// The atlas of posters that only web pages show. <see cref="PagePictures"/> draws these posters, in the sizes that the pages
    /// need.
    /// </summary>
    public const string PagesAtlas = "pages";

    /// <summary>
    /// Whether the poster is a card with a rim. The posters on the game's screens are cards, since they slide past each other.
    /// </summary>
    public bool IsCard => Atlas is PackedPaths.BannerAtlas or PackedPaths.GachaBannerAtlas;

    public string PlaceFile => $"Art/bg/{Place}.svg";

    public IEnumerable<string> SignFiles =>
        Signs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(sign => $"Art/{sign}.svg");

    public IEnumerable<string> Files => [RaysFile, PlaceFile, .. SignFiles];

    /// <summary>A row with several units makes a poster for each unit.</summary>
    public static string NameOf(SourceRow row, int unitIndex) => unitIndex == 0 ? row["name"] : $"{row["name"]}-{unitIndex + 1}";

    public static Poster Read(SourceRow row, HeroRecipe unit, int unitIndex = 0)
    {
        var (atlas, size) = row["kind"] switch
        {
            "gacha" => (PackedPaths.GachaBannerAtlas, new Vector2(252, 150)),
            "advert" => (PackedPaths.BannerAtlas, new Vector2(264, 116)),
            "page" => (PagesAtlas, default),
            var other => throw row.Fault($"'{other}' is no kind of poster"),
        };
        return new(
            atlas, NameOf(row, unitIndex), size, row["place"], row["colour"], unit, row["heading"], row["title"], row["signs"]);
    }
}
