namespace Yorunami.Pack;

/// <summary>Makes the table of the places on the city map: first the chapters' districts, then the other entrances.</summary>
internal static class ChapterTable
{
    private const int DistrictType = 1;

    // The point of the city's picture from which the map measures the places: x to the right, and y up.
    private const int CentreX = 440, CentreY = 440;

    /// <summary>The number of the latest chapter that already has enemies of this level.</summary>
    public static int NumberFor(WorldSources world, int level) =>
        world["chapters"].Last(each => each.Range("levels").First <= level).Int("chapter");

    public static DerivedTable Derive(WorldSources world, Script script)
    {
        var table = new DerivedTable("Quest/m_chapter");
        foreach (var chapter in world["chapters"])
            Add(chapter, chapter.Int("chapter"), DistrictType, description: chapter["mood"], picture: chapter["district"]);
        foreach (var place in world["entrances"])
            Add(place, place.Int("id"), place.Int("type"), description: place["description"], picture: place["picture"]);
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
