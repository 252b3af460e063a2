/*
 * Plans one job for each track, which packs its sound and cover, and one job for the catalogue.
 * Both kinds take the served paths from RadioFiles, so the catalogue's entries point to the files
 * that the track jobs make. The table of tracks is read while planning, but sounds, covers and
 * styles are read only when a job runs.
 */
using System.Numerics;
using System.Text.Json;

namespace Yorunami.Pack;

/// <summary>
/// Makes the files of the radio: the sound and the cover of each track, and the catalogue, which lists the tracks by country and
/// genre.
/// </summary>
public sealed class RadioStep : PackStep
{
    private const string Tracks = "Server/tracks";

    // A style is a genre of one country.
    private const string Styles = "Master/m_music_style";

    private static readonly Vector2 CoverSize = new(176);

    public override string[] RerunsOnChangesIn => ["Pack/World/RadioStep.cs", "Pack/Art", "Protocol/Content/RadioFiles.cs"];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var world = new WorldSources(content);
        var tracks = world.HandWrittenTable(Tracks);
        var tables = new[] { Tracks, Styles }.Select(table => $"{MasterTables.HandWrittenFolder}/{table}.csv");
        // The sounds count as sources of the catalogue too, because Entry measures the length of
        // each one.
        var sources = tables.Concat(tracks.Select(SourceSoundOf));
        return
        [
            .. tracks.Select(track => TrackJob(content, track)),
            new("catalogue", sources, () => [Catalogue(content, tracks, world.HandWrittenTable(Styles))]),
        ];
    }

    private static string SourceSoundOf(SourceRow track) => $"Sound/music/{track["file"]}.ogg";

    private static PackJob TrackJob(ContentTree content, SourceRow track)
    {
        var name = track["file"];
        var sound = SourceSoundOf(track);
        var cover = track["cover"] + ".svg";
        // Checked while planning, so a missing file is reported with the track's row before any
        // job tries to read it. If both are missing, the sound is named.
        var missing = Array.Find([sound, cover], file => !content.Exists(file));
        if (missing is not null) throw track.Fault($"there is no {missing}");

        return new PackJob("radio " + name, [sound, cover], () =>
        [
            Served(RadioFiles.SoundOf(name), content.ReadBytes(sound)),
            Served(RadioFiles.CoverOf(name), Atlas.DoubleSizePng(Picture.FromSvg(name, content.ReadText(cover), CoverSize))),
        ]);
    }

    private static PackedAsset Served(string path, byte[] bytes) => new(path, bytes) { Destination = PackedAsset.Served };

    private static PackedAsset Catalogue(ContentTree content, List<SourceRow> tracks, List<SourceRow> styles)
    {
        // Groups the tracks under the very rows of styles that StyleOf finds, so the same rows
        // serve as keys below. A style without tracks stays in the catalogue with an empty list.
        var byStyle = tracks.ToLookup(StyleOf);
        // The country "xx" with genre_index 3 gives the key "xx_3". ToDictionary throws if two
        // styles share a key.
        var lists = styles.ToDictionary(
            style => $"{style["country"]}_{style["genre_index"]}",
            style => new { results = byStyle[style].Select(track => Entry(content, track)) });
        return PackedAsset.Text(RadioFiles.Catalogue, JsonSerializer.Serialize(lists));

        SourceRow StyleOf(SourceRow track)
        {
            // Narrowed to the track's country first, since another country can have a genre of the
            // same name. FindIn throws if the country lacks the genre.
            var ofCountry = styles.Where(style => style["country"] == track["country"]);
            return track.FindIn(ofCountry, "genre_name", track["genre"]);
        }
    }

    // The client reads the properties by these names.
    private static object Entry(ContentTree content, SourceRow track) => new
    {
        trackId = track["id"],
        trackName = track["title"],
        artistName = track["artist"],
        previewUrl = RadioFiles.SoundOf(track["file"]),
        artworkUrl100 = RadioFiles.CoverOf(track["file"]),
        trackViewUrl = RadioFiles.TrackPage,
        trackTimeMillis = (int)(AudioClip.FromOgg(content.ReadBytes(SourceSoundOf(track))).Length * 1000),
        primaryGenreName = track["genre"],
        country = track["country"],
    };
}
