namespace Yorunami.Pack;

/// <summary>The places of the city map: the districts first, then the other entrances.</summary>
internal static class ChapterTable
{
    private const int District = 1;

    /// <summary>The point of the city's picture from which the map counts its places.</summary>
    private const int CentreX = 440, CentreY = 440;

    public static (int First, int Last) LevelsOf(SourceRow chapter) =>
        chapter["levels"].Split('-') is [var from, var to] && int.TryParse(from, out var first) && int.TryParse(to, out var last)
            ? (first, last)
            : throw chapter.Fault("levels are written 8-17");

    /// <summary>The latest chapter in which enemies of a level are met.</summary>
    public static int At(WorldSources world, int level) =>
        world["chapters"].Last(each => LevelsOf(each).First <= level).Int("chapter");

    public static DerivedTable Derive(WorldSources world, Script script)
    {
        var table = new DerivedTable("Quest/m_chapter");
        foreach (var chapter in world["chapters"])
            Add(chapter, chapter.Int("chapter"), District, chapter["mood"], chapter["district"]);
        foreach (var place in world["entrances"])
            Add(place, place.Int("id"), place.Int("type"), place["description"], place["picture"]);
        return table;

        void Add(SourceRow place, int id, int type, string description, string picture) => table.Add(new
        {
            id, chapter_index = id, name = place["name"], description,
            offset_x = place.Int("x") - CentreX, offset_y = CentreY - place.Int("y"), click_area_x = 200, click_area_y = 160,
            image_resource_name = picture, type, novra = script.LabelOrNone($"c{id}"),
            background_image_name = place["backdrop"],
        });
    }
}
