namespace Yorunami.Pack;

/// <summary>
/// Lists the icons of the discs: the sign of a genre, its records and sleeves, and the pictures of single songs.
/// </summary>
internal static class GenreIcons
{
    // Discs that raise a stat, remixes, discs with an active skill, and discs with a passive skill.
    private const int DiscKinds = 4;

    private const float SignSize = 64, RecordSize = 120, SleeveSize = 128;

    /// <summary>The picture that stands on a disc's sleeve and illustrates the disc's name.</summary>
    public static ComposedIcon SongIconOf(SourceRow disc) =>
        new($"DiskSleeve/song_{disc["id"]}", SleeveSize, [new($"pressings/song-{disc["id"]}", Share: 1)]);

    /// <summary>The icons that all discs of a genre share.</summary>
    public static IEnumerable<ComposedIcon> Of(SourceRow genre)
    {
        var id = genre.Int("id");
        string[] colours = [genre["light"], genre["main"], genre["deep"]];

        var signShare = (float)genre.Number("share");
        yield return new($"DiskIcon/enhancement_{id}", SignSize, [new(genre["glyph"], signShare)]);
        foreach (var kind in Enumerable.Range(1, DiscKinds))
        {
            yield return new($"DiskIcon/disk_{kind}_{id}", RecordSize, Pressing($"record-{kind}"));
            yield return new($"DiskSleeve/sleeve_{kind}_{id}", SleeveSize, Pressing($"sleeve-{kind}"));
        }

        IconLayer[] Pressing(string name) => [new("pressings/" + name, Share: 1) { Colours = colours }];
    }
}
