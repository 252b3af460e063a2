using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Client;

// The catalogue, the three playlists, and which track comes next.
public sealed partial class MusicManager
{
    public const string allCountryKey = "ALL";
    public const int allGenerIndex = 0, defaultGenerIndex = -1;

    private readonly Dictionary<MusicGroup, List<MusicItem>> MusicGroupDic = [];

    // What each group played last. Others reorder and shorten the lists: where the track has left, the one that followed it
    // has its place.
    private readonly Dictionary<MusicGroup, (string? Track, int Place)> MusicGroupIndexDic = [];

    private readonly Dictionary<int, string> genreIndexNameDic = new() { [allGenerIndex] = allCountryKey };
    private Dictionary<string, List<MusicItem>>? cache;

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

    /// <summary>The place of the track last played in the current group.</summary>
    public int musicIndex => PlaceOf(Last.Track) is var place and >= 0 ? place : Last.Place;

    private (string? Track, int Place) Last => MusicGroupIndexDic.GetValueOrDefault(curPlayGroupEnum);

    private List<MusicItem> Playlist => MusicGroupDic.GetValueOrDefault(curPlayGroupEnum) ?? [];
    private IEnumerable<MusicItem> Catalogue => cache?.Values.SelectMany(list => list) ?? [];

    /// <summary>Draws the entries in a random order, and leaves the given list empty.</summary>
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

    public static MusicItem GetRandomItem(List<MusicItem> list, MusicItem? last)
    {
        var place = Chance.Range(0, list.Count);
        return list[list[place] == last ? (place + 1) % list.Count : place];
    }

    public string GetGenreIndexName(int index) => genreIndexNameDic.GetValueOrDefault(index, allCountryKey);

    /// <summary>Loads the catalogue, once.</summary>
    public void CheckCache()
    {
        if (cache is not null) return;
        cache = [];
        var document = ReadDocument();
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

    /// <summary>The catalogue's record of a track if it has one: only those know their length.</summary>
    public MusicItem FromCatalogue(MusicItem track) => Catalogue.FirstOrDefault(own => own.trackId == track.trackId) ?? track;

    public List<MusicItem> GetMusicList(string country, int genreIndex)
    {
        CheckCache();
        return UpsetList([.. Catalogue.Where(track => country == allCountryKey
            || (track.country == country && (genreIndex == allGenerIndex || track.genreIndex == $"{genreIndex}")))]);
    }

    public void SetNomalGroupKey(string country, int genreIndex, bool init)
    {
        if (!init && country == curCountryKey && genreIndex == curGenreIndex) return;
        (curCountryKey, curGenreIndex) = (country, genreIndex);
        UpdateMusicList(MusicGroup.nomal, GetMusicList(country, genreIndex));

        // The player's own lists have no genres.
        if (!init) curPlayGroupEnum = MusicGroup.nomal;
    }

    /// <summary>The list itself becomes the playlist, so later changes of it count.</summary>
    public void UpdateMusicList(MusicGroup group, List<MusicItem> list) => MusicGroupDic[group] = list;

    /// <summary>The history is kept oldest first and shown newest first, so it is played backwards.</summary>
    public void Next()
    {
        var (isBackwards, hasLeft) = (curPlayGroupEnum == MusicGroup.history, Last.Track is { } track && PlaceOf(track) < 0);
        var next = musicIndex + (isBackwards ? -1 : hasLeft ? 0 : 1);
        if (next < 0 || next >= Playlist.Count) next = isBackwards ? Playlist.Count - 1 : 0;
        Play(Playlist.ElementAtOrDefault(next), MusicGroup.mNull);
        EngineEventManager.Post(EngineEventType.MUSIC_NEXT_EVENT);
    }

    /// <summary>Asks for a track; one that the group lacks gives its first. Ignored while tracks are being switched.</summary>
    /// <param name="isPicked">
    /// The player has tapped this very track: it comes at once, also during a switch, and even if it has just left the list.
    /// </param>
    public void Play(MusicItem? musicItem, MusicGroup group, bool isPicked = false)
    {
        if (IsSwitching && !isPicked) return;
        nextSongFadeHandel?.Stop();
        if (group != MusicGroup.mNull) curPlayGroupEnum = group;
        var place = Math.Max(PlaceOf(musicItem?.trackId), 0);
        if ((isPicked ? musicItem : Playlist.ElementAtOrDefault(place)) is not { } next) return;
        MusicGroupIndexDic[curPlayGroupEnum] = (next.trackId, place);
        var steps = NextSong(FromCatalogue(next), isPicked ? QuickDipSeconds : DipSeconds);
        nextSongFadeHandel = SceneConstant.routineHost.StartRoutine(steps);
    }

    public void TrySwitchGroup(MusicGroup group)
    {
        if (group == curPlayGroupEnum) return;
        curPlayGroupEnum = group;
        Play(Playlist.ElementAtOrDefault(musicIndex), MusicGroup.mNull);
    }

    private int PlaceOf(string? trackId) => Playlist.FindIndex(track => track.trackId == trackId);

    private static JsonObject? ReadDocument()
    {
        var bundle = ResoucesManage.LoadAssetBundle(RadioFiles.Catalogue);
        var text = bundle?.Load<TextAsset>(ResourcePaths.NameOf(RadioFiles.Catalogue))?.Text;
        bundle?.Close(withObjects: true);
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
