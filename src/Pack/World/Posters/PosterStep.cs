/*
 * Plans one job for each banner atlas. Each row yields a poster per unit, posters of the pages
 * atlas are dropped, and the rest are grouped by atlas. PosterPainter draws them only when the
 * job's action runs.
 */
namespace Yorunami.Pack;

/// <summary>Makes the banners of gachas and adverts, which posters.csv lists.</summary>
public sealed class PosterStep : PackStep
{
    public override string[] RerunsOnChangesIn => ["Pack/World/Posters", "Pack/Art", .. FigureSources.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var recipes = HeroRecipe.ByName(new FigureSources(content));
        return new WorldSources(content)["posters"]
            .SelectMany(row => PostersOf(row, recipes))
            .Where(poster => poster.Atlas != Poster.PagesAtlas)
            .GroupBy(poster => "Game/" + poster.Atlas, (atlas, posters) => Job(content, atlas, [.. posters]));
    }

    /// <summary>
    /// With the units A and B, a row named x gives the posters x and x-2.
    /// </summary>
    private static IEnumerable<Poster> PostersOf(SourceRow row, Dictionary<string, HeroRecipe> recipes)
    {
        foreach (var (index, unit) in row.Words("unit").Index())
            yield return Poster.Read(row, row.FindIn(recipes, kind: "unit", unit), index);
    }

    private static PackJob Job(ContentTree content, string atlas, List<Poster> posters)
    {
        // A poster's Files leave out the drawings of its unit, so the unit drawings are added here
        // as sources of each job, whichever units its posters show.
        var sources = posters.SelectMany(poster => poster.Files).Concat(content.Files(FigureSources.Units, "*.svg")).Distinct();
        return new PackJob(atlas + " posters", sources, () =>
            Atlas.Pack(atlas, posters.Select(poster => new PosterPainter(poster, content).ToPicture()), "posters"))
        {
            // The values of a poster name its unit, but don't say what the unit looks like.
            OtherInputs = string.Concat(posters.Select(poster => $"{poster}{poster.Unit.Fingerprint}")),
        };
    }
}
