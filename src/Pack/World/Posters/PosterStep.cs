namespace Yorunami.Pack;

/// <summary>The banners of gachas and adverts, as posters.csv lists them.</summary>
public sealed class PosterStep : PackStep
{
    public override string[] Code => ["Pack/World/Posters", "Pack/Art", .. FigureSources.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var figures = new FigureSources(content);
        var recipes = HeroRecipe.ByName(figures);
        var parts = content.Files(FigureSources.Units, "*.svg").ToList();
        return new WorldSources(content)["posters"]
            .SelectMany(row => row.Words("unit").Select((unit, index) =>
                Poster.Read(row, recipes.GetValueOrDefault(unit) ?? throw row.Fault("there is no such unit"), index)))
            .Where(poster => poster.Atlas != Poster.OfPages)
            .GroupBy(poster => "Game/" + poster.Atlas)
            .Select(atlas => new PackJob(
                atlas.Key + " posters",
                atlas.SelectMany(poster => poster.Files).Concat(parts).Distinct(),
                () => Atlas.Pack(atlas.Key, atlas.Select(poster => new PosterPainter(poster, content).ToPicture()), "posters"))
            {
                Settings = string.Concat(atlas.Select(poster => poster + poster.Unit.Fingerprint)),
            });
    }
}
