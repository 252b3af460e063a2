using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class MusicManager
{
    public const string allCountryKey = "ALL";

    /// <summary>The genre number that stands for all genres, and the one that stands for no choice.</summary>
    public const int allGenerIndex = 0, defaultGenerIndex = -1;

    private readonly Dictionary<MusicGroup, List<MusicItem>> MusicGroupDic = [];

    // For each playlist, the id of the track that was played last, and the place that this track had in the list then.
    private readonly Dictionary<MusicGroup, (string? Track, int Place)> MusicGroupIndexDic = [];

    // All genres together are called "ALL", as all countries are.
    private readonly Dictionary<int, string> genreIndexNameDic = new() { [allGenerIndex] = allCountryKey };

    // The catalogue: its tracks by MusicItem.mKey. It is null until it is loaded.
    private Dictionary<string, List<MusicItem>>? cache;

    /// <summary>The playlists: the radio's own, the tracks that the player has heard, and those that they like.</summary>
    public enum MusicGroup
    {
        mNull = -1,
        nomal,
        history,
        favorite,
    }

    public MusicGroup curPlayGroupEnum { get; private set; } = MusicGroup.nomal;

    public string curCountryKey
    {
        get => PlayerPrefsData.GetStr(PlayerPrefsData.MIntType.curCountryKey, allCountryKey);
        set => PlayerPrefsData.SetStr(PlayerPrefsData.MIntType.curCountryKey, value);
    }

    public int curGenreIndex
    {
        get => PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.curGenreIndex, allGenerIndex);
        set => PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.curGenreIndex, value);
    }

    public string curGenreIndexName => GetGenreIndexName(curGenreIndex);

    /// <summary>
    /// The index, in the current playlist, of the track that was played last from it. If that track was removed, this is the
    /// index that it had.
    /// </summary>
    public int musicIndex
    {
        get
        {
            var place = PlaceOf(LastPlayed.Track);
            return place >= 0 ? place : LastPlayed.Place;
        }
    }

    private (string? Track, int Place) LastPlayed => MusicGroupIndexDic.GetValueOrDefault(curPlayGroupEnum);

    private List<MusicItem> Playlist => MusicGroupDic.GetValueOrDefault(curPlayGroupEnum) ?? [];
    private IEnumerable<MusicItem> Catalogue => cache?.Values.SelectMany(list => list) ?? [];

    /// <summary>Returns the entries of a list in random order. The list itself is empty afterwards.</summary>
    public static List<MusicItem> UpsetList(List<MusicItem> list)
    {
        List<MusicItem> drawn = [];
        while (list.Count > 0)
        {
            var place = Chance.Range(0, list.Count);
            drawn.Add(list[place]);
            list.RemoveAt(place);
        }
        return drawn;
    }

    /// <summary>Returns a random entry of a list, but not the given last one if there are others.</summary>
    public static MusicItem GetRandomItem(List<MusicItem> list, MusicItem? last)
    {
        var place = Chance.Range(0, list.Count);
        if (list[place] == last) place = (place + 1) % list.Count;
        return list[place];
    }

    public string GetGenreIndexName(int index) => genreIndexNameDic.GetValueOrDefault(index, allCountryKey);

    /// <summary>Loads the catalogue, unless that was done before.</summary>
    public void CheckCache()
    {
        if (cache is not null) return;
        cache = [];
        var document = ReadCatalogueFile();
        foreach (var style in MasterDataManage.All<MMusicStyle>())
        {
            var key = $"{style.country}_{style.genreIndex}";
            genreIndexNameDic.TryAdd(style.genreIndex, style.genreName);
            var entries = document?.Object(key)?["results"] as JsonArray ?? [];
            var tracks = entries.OfType<JsonObject>().Select(MusicItem.Decode).OfType<MusicItem>().ToList();
            tracks.ForEach(track => track.mKey = key);
            cache[key] = UpsetList(tracks);
        }
        SetNomalGroupKey(curCountryKey, curGenreIndex, init: true);
    }

    /// <summary>
    /// Returns the same track as it is in the catalogue, or the given one if the catalogue doesn't have it. Only tracks of the
    /// catalogue know their length.
    /// </summary>
    public MusicItem FromCatalogue(MusicItem track) => Catalogue.FirstOrDefault(own => own.trackId == track.trackId) ?? track;

    /// <summary>The catalogue's tracks of a country and a genre, in random order.</summary>
    public List<MusicItem> GetMusicList(string country, int genreIndex)
    {
        CheckCache();

        // Genres can be chosen only for a single country.
        if (country == allCountryKey) return UpsetList([.. Catalogue]);
        var tracks = Catalogue.Where(track => track.country == country);
        if (genreIndex != allGenerIndex) tracks = tracks.Where(track => track.genreIndex == $"{genreIndex}");
        return UpsetList([.. tracks]);
    }

    /// <summary>Chooses the country and the genre that the radio plays.</summary>
    /// <param name="init">Whether this isn't a new choice, but fills the radio's playlist for the first time.</param>
    public void SetNomalGroupKey(string country, int genreIndex, bool init)
    {
        if (!init && country == curCountryKey && genreIndex == curGenreIndex) return;
        curCountryKey = country;
        curGenreIndex = genreIndex;
        UpdateMusicList(MusicGroup.nomal, GetMusicList(country, genreIndex));

        // Only the radio's own playlist has genres, so a new choice switches to it.
        if (!init) curPlayGroupEnum = MusicGroup.nomal;
    }

    /// <summary>The list isn't copied, so that later changes of it take effect.</summary>
    public void UpdateMusicList(MusicGroup group, List<MusicItem> list) => MusicGroupDic[group] = list;

    public void Next()
    {
        // The history has the oldest track first, but is shown with the newest first. So it is played backwards.
        var isBackwards = curPlayGroupEnum == MusicGroup.history;

        // If the track that was played last has been removed from the playlist, the track after it has its place now. If none was
        // played yet, the second track comes first. That doesn't matter, since the radio's list is in random order.
        var isRemoved = LastPlayed.Track is { } track && PlaceOf(track) < 0;

        var next = musicIndex;
        if (isBackwards) next--;
        else if (!isRemoved) next++;
        if (next < 0 || next >= Playlist.Count) next = isBackwards ? Playlist.Count - 1 : 0;
        Play(Playlist.ElementAtOrDefault(next), MusicGroup.mNull);
        EngineEventManager.Post(EngineEventType.MUSIC_NEXT_EVENT);
    }

    /// <summary>
    /// Switches to a track. If the playlist doesn't have the track, its first one is played. While another switch is under way,
    /// this does nothing.
    /// </summary>
    /// <param name="group">
    /// The playlist to which the track belongs, or <see cref="MusicGroup.mNull"/> for the current one.
    /// </param>
    /// <param name="isPicked">
    /// Whether the player has tapped exactly this track. Then it is played at once, even during another switch, and even if it
    /// has just been removed from the playlist.
    /// </param>
    public void Play(MusicItem? musicItem, MusicGroup group, bool isPicked = false)
    {
        if (IsSwitchingTracks && !isPicked) return;
        nextSongFadeHandel?.Stop();
        if (group != MusicGroup.mNull) curPlayGroupEnum = group;
        var place = Math.Max(PlaceOf(musicItem?.trackId), 0);
        var next = isPicked ? musicItem : Playlist.ElementAtOrDefault(place);
        if (next is null) return;
        MusicGroupIndexDic[curPlayGroupEnum] = (next.trackId, place);
        var steps = NextSong(FromCatalogue(next), isPicked ? QuickFadeOutSeconds : FadeOutSeconds);
        nextSongFadeHandel = SceneConstant.routineHost.StartRoutine(steps);
    }

    /// <summary>Switches to another playlist, and to the track that was played last from it.</summary>
    public void TrySwitchGroup(MusicGroup group)
    {
        if (group == curPlayGroupEnum) return;
        curPlayGroupEnum = group;
        Play(Playlist.ElementAtOrDefault(musicIndex), MusicGroup.mNull);
    }

    private int PlaceOf(string? trackId) => Playlist.FindIndex(track => track.trackId == trackId);

    private static JsonObject? ReadCatalogueFile()
    {
        var bundle = ResoucesManage.LoadAssetBundle(RadioFiles.Catalogue);
        var text = bundle?.Load<TextAsset>(ResourcePaths.NameOf(RadioFiles.Catalogue))?.Text;
        bundle?.Close(withAssets: true);
        try
        {
            return text is null ? null : JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException error)
        {
            EngineLog.Error($"{RadioFiles.Catalogue}: {error.Message}");
            return null;
        }
    }
}
