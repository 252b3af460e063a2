namespace Yorunami.Pack;

/// <summary>A genre's sign, and each kind of record and its sleeve in that genre's colours.</summary>
internal static class GenreIcons
{
    private const int Kinds = 4;
    private const float SignSize = 64, RecordSize = 120, SleeveSize = 128;

    /// <summary>What a disc's name tells, drawn on the sleeve of its kind and genre.</summary>
    public static ComposedIcon SongOf(SourceRow disc) =>
        new($"DiskSleeve/song_{disc["id"]}", SleeveSize, [new($"pressings/song-{disc["id"]}", 1)]);

    public static IEnumerable<ComposedIcon> Of(SourceRow genre)
    {
        var id = genre.Int("id");
        string[] colours = [genre["light"], genre["main"], genre["deep"]];
        yield return new($"DiskIcon/enhancement_{id}", SignSize, [new(genre["glyph"], (float)genre.Number("share"))]);
        foreach (var kind in Enumerable.Range(1, Kinds))
        {
            yield return new($"DiskIcon/disk_{kind}_{id}", RecordSize, Pressing($"record-{kind}"));
            yield return new($"DiskSleeve/sleeve_{kind}_{id}", SleeveSize, Pressing($"sleeve-{kind}"));
        }

        IconLayer[] Pressing(string name) => [new("pressings/" + name, 1) { Colours = colours }];
    }
}
