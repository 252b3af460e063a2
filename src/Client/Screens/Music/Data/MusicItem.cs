using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A track that the radio can play.</summary>
public sealed class MusicItem
{
    private const string HistorySeparator = "*_*", FullWidthUnderscore = "＿";
    private static readonly IReadOnlyList<string> RequiredKeys =
        ["trackId", "trackName", "artistName", "previewUrl", "artworkUrl100"];

    /// <summary>The country of the catalogue's list to which the track belongs, such as "JP".</summary>
    public string country { get; private set; } = "";

    public string genreIndex { get; private set; } = "";

    /// <summary>The key of the catalogue's list to which the track belongs, such as "JP_3".</summary>
    public string mKey
    {
        get => $"{country}_{genreIndex}";
        set
        {
            var parts = value.Split('_');
            country = parts[0];
            genreIndex = parts.Length > 1 ? parts[1] : "";
        }
    }

    public string trackId { get; set; } = "";
    public string trackName { get; set; } = "";
    public string artistName { get; set; } = "";
    public string previewUrl { get; set; } = "";
    public string trackViewUrl { get; set; } = "";
    public string artworkUrl { get; set; } = "";

    /// <summary>The track's length in milliseconds, or 0 if it isn't known.</summary>
    public int duration { get; set; }

    /// <summary>
    /// The track's country, such as "JP". Unlike <see cref="country"/>, it is also known for a track from the server's lists.
    /// </summary>
    public string countryType { get; set; } = "";

    /// <summary>The name of the track's genre.</summary>
    public string styleType { get; set; } = "";

    public string description { get; set; } = "";

    public float probability { get; set; }

    /// <summary>The number of players who like the track.</summary>
    public int clickLike { get; set; }

    public string LengthText => GameUtilTool.getTimebySecound(duration / 1000);

    /// <summary>Reads a track from an entry of the catalogue, or returns null if the entry is incomplete.</summary>
    public static MusicItem? Decode(JsonObject entry)
    {
        if (!RequiredKeys.All(entry.ContainsKey)) return null;
        return new MusicItem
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
    }

    /// <summary>Reads the track from an entry of one of the server's lists.</summary>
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

    /// <summary>
    /// Takes over what another entry says about the same track. <see cref="previewUrl"/>, <see cref="mKey"/> and
    /// <see cref="probability"/> stay as they are.
    /// </summary>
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

    /// <summary>The track as text, in the form in which the play history stores it.</summary>
    public string getInfoStr() => string.Join(HistorySeparator, new[]
    {
        trackId, trackName, artworkUrl, previewUrl, artistName,
        $"{clickLike}", $"{duration}", styleType, countryType, trackViewUrl,
    }.Select(Unmistakable));

    /// <summary>Reads a track from a text of the play history, or returns null if the text has too few values.</summary>
    public static MusicItem? getMusicItemByString(string text)
    {
        var parts = text.Split(HistorySeparator);
        if (parts.Length < 10) return null;
        return new MusicItem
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
        };
    }

    // With a "*_", a value could contain the separator "*_*", or form one with the "*" that follows.
    private static string Unmistakable(string field) => field.Replace("*_", "*" + FullWidthUnderscore);
}
