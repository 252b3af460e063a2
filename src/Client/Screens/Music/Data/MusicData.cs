using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class MusicData
{
    public const string LikesChanged = "music_likes_changed";

    public List<MusicItem> RecommendList { get; } = [];

    /// <summary>The tracks that the player likes.</summary>
    public List<MusicItem> PraisedList { get; } = [];

    /// <summary>All tracks that any player likes, with the numbers of their likes.</summary>
    public List<MusicItem> allPraisedMusicList { get; } = [];

    /// <summary>Whether the player hasn't opened the music screen yet in this run.</summary>
    public bool isFirstOpenMusic { get; set; } = true;

    public void readRecommendMusics(JsonArray list) => Refill(RecommendList, list);

    public void readPraisedMusics(JsonArray list) => Refill(PraisedList, list);

    public void readAllMusicPraiseList(JsonArray list) => Refill(allPraisedMusicList, list);

    /// <summary>Adds to the number of players who like a track.</summary>
    public void addLocalListPraise(string musicId, int addNum)
    {
        var entries = EntriesOf(allPraisedMusicList, musicId);
        entries.ForEach(track => track.clickLike += addNum);
        if (entries.Count == 0 && addNum > 0)
            allPraisedMusicList.Add(new MusicItem { trackId = musicId, clickLike = addNum });
    }

    public int getPraiseNum(string musicId) => EntriesOf(allPraisedMusicList, musicId).LastOrDefault()?.clickLike ?? 0;

    public MusicItem? getRecommendMusicRandom() =>
        RecommendList.ElementAtOrDefault(GameRandom.GetSystemRandom().Next(RecommendList.Count));

    public bool isPrised(MusicItem item) => getPraisedItemInList(item.trackId) is not null;

    public MusicItem? getPraisedItemInList(string trackId) => EntriesOf(PraisedList, trackId).FirstOrDefault();

    public void updateItem(MusicItem newItem)
    {
        if (!isPrised(newItem)) PraisedList.Add(newItem);
        EntriesOf([.. PraisedList, .. RecommendList], newItem.trackId).ForEach(track => track.updateInfo(newItem));
    }

    public void PraisedListRemoveItem(MusicItem item) => PraisedList.RemoveAll(track => track.trackId == item.trackId);

    /// <summary>
    /// Updates the lists after the server has accepted that the player likes a track, or doesn't like it any more.
    /// </summary>
    public void NoteLike(MusicItem track, bool isLiked)
    {
        // The request has already changed the number of likes in allPraisedMusicList. The track has a copy of that number.
        track.clickLike += isLiked ? 1 : -1;

        // This also adds the track to the liked ones, from which it may have to be removed again.
        updateItem(track);
        if (!isLiked) PraisedListRemoveItem(track);
        EngineEventManager.Post(LikesChanged);
    }

    private static List<MusicItem> EntriesOf(List<MusicItem> tracks, string trackId) =>
        tracks.FindAll(track => track.trackId == trackId);

    private static void Refill(List<MusicItem> tracks, JsonArray list)
    {
        var read = list.FromObjects<MusicItem>((track, json) => track.DecodeS(json), idKey: "musicId");

        // The list is refilled and not replaced, because the list of the liked tracks is also used as a playlist.
        tracks.Clear();
        tracks.AddRange(read);
        EngineEventManager.Post(LikesChanged);
    }
}
