using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A track of the music collection, known by its <see cref="trackId"/>.</summary>
public sealed class MusicItem
{
    private const string Separator = "*_*";

    private static readonly IReadOnlyList<string> Required =
        ["trackId", "trackName", "artistName", "previewUrl", "artworkUrl100"];

    /// <summary>Of the catalogue's list that the track came from.</summary>
    public string country { get; private set; } = "";

    public string genreIndex { get; private set; } = "";

    /// <summary>The key of that list, such as "JP_3".</summary>
    public string mKey
    {
        get => $"{country}_{genreIndex}";
        set => (country, genreIndex) = value.Split('_') is [var first, var second, ..] ? (first, second) : (value, "");
    }

    public string trackId { get; set; } = "";
    public string trackName { get; set; } = "";
    public string artistName { get; set; } = "";
    public string previewUrl { get; set; } = "";
    public string trackViewUrl { get; set; } = "";
    public string artworkUrl { get; set; } = "";

    /// <summary>In milliseconds; 0 when it isn't known.</summary>
    public int duration { get; set; }

    public string countryType { get; set; } = "";
    public string styleType { get; set; } = "";
    public string description { get; set; } = "";
    public float probability { get; set; }
    public int clickLike { get; set; }

    /// <summary>Minutes and seconds.</summary>
    public string LengthText => GameUtilTool.getTimebySecound(duration / 1000);

    /// <summary>Reads an entry of the catalogue; none if it lacks what a track needs.</summary>
    public static MusicItem? Decode(JsonObject entry) => !Required.All(entry.ContainsKey) ? null : new MusicItem
    {
        trackId = entry.Text("trackId", ""),
        trackName = entry.Text("trackName", ""),
        artistName = entry.Text("artistName", ""),
        previewUrl = entry.Text("previewUrl", ""),
        artworkUrl = entry.Text("artworkUrl100", ""),
        duration = entry.Int("trackTimeMillis", 0),
        styleType = entry.Text("primaryGenreName", ""),
        countryType = entry.Text("country", ""),
        trackViewUrl = entry.Text("trackViewUrl", ""),
    };

    /// <summary>Reads an entry of one of the server's lists.</summary>
    public void DecodeS(JsonObject entry)
    {
        trackId = entry.Text("musicId", "");
        artworkUrl = entry.Text("coverImg", "");
        trackName = entry.Text("name", "");
        artistName = entry.Text("author", "");
        previewUrl = entry.Text("url", "");
        trackViewUrl = entry.Text("trackViewUrl", "");
        styleType = entry.Text("primaryGenreName", "");
        countryType = entry.Text("country", "");
        description = entry.ContainsKey("trackTimeMillis") ? entry.Text("description", "") : "";
        probability = entry.Float("probability", -1);
        clickLike = entry.Int("clickLike", 0);
    }

    public void updateInfo(MusicItem newItem)
    {
        clickLike = newItem.clickLike;
        artistName = newItem.artistName;
        artworkUrl = newItem.artworkUrl;
        description = newItem.description;
        duration = newItem.duration;
        trackId = newItem.trackId;
        trackName = newItem.trackName;
        styleType = newItem.styleType;
        countryType = newItem.countryType;
        trackViewUrl = newItem.trackViewUrl;
    }

    /// <summary>The track as the play history keeps it.</summary>
    public string getInfoStr() => string.Join(Separator, new[]
    {
        trackId, trackName, artworkUrl, previewUrl, artistName,
        $"{clickLike}", $"{duration}", styleType, countryType, trackViewUrl,
    }.Select(Unmistakable));

    /// <summary>None for a text that is no track.</summary>
    public static MusicItem? getMusicItemByString(string text) => text.Split(Separator) is { Length: >= 10 } parts
        ? new MusicItem
        {
            trackId = parts[0],
            trackName = parts[1],
            artworkUrl = parts[2],
            previewUrl = parts[3],
            artistName = parts[4],
            clickLike = parts[5].ToInt(),
            duration = parts[6].ToInt(),
            styleType = parts[7],
            countryType = parts[8],
            trackViewUrl = parts[9],
        }
        : null;

    // A field that ends in "*_" would make a separator of the next one's first star.
    private static string Unmistakable(string field) => field.Replace("*_", "*＿");
}
