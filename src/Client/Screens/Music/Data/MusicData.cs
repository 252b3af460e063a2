using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The server's tracks: those it recommends, those the player likes, and how many like each.</summary>
public sealed class MusicData
{
    /// <summary>The event that follows every change of a like or a count.</summary>
    public const string LikesChanged = "music_likes_changed";

    public List<MusicItem> RecommendList { get; } = [];
    public List<MusicItem> PraisedList { get; } = [];
    public List<MusicItem> allPraisedMusicList { get; } = [];
    public bool isFirstOpenMusic { get; set; } = true;

    public void readRecommendMusics(JsonArray list) => Refill(RecommendList, list);

    public void readPraisedMusics(JsonArray list) => Refill(PraisedList, list);

    public void readAllMusicPraiseList(JsonArray list) => Refill(allPraisedMusicList, list);

    public void addLocalListPraise(string musicId, int addNum)
    {
        var entries = Namesakes(allPraisedMusicList, musicId);
        entries.ForEach(track => track.clickLike += addNum);
        if (entries.Count == 0 && addNum > 0)
            allPraisedMusicList.Add(new MusicItem { trackId = musicId, clickLike = addNum });
    }

    public int getPraiseNum(string musicId) => Namesakes(allPraisedMusicList, musicId).LastOrDefault()?.clickLike ?? 0;

    public MusicItem? getRecommendMusicRandom() =>
        RecommendList.ElementAtOrDefault(GameRandom.GetSystemRandom().Next(RecommendList.Count));

    public bool isPrised(MusicItem item) => getPraisedItemInList(item.trackId) is not null;

    public MusicItem? getPraisedItemInList(string trackId) => Namesakes(PraisedList, trackId).FirstOrDefault();

    /// <summary>Counts the track among the liked ones, and brings every record of it up to date.</summary>
    public void updateItem(MusicItem newItem)
    {
        if (!isPrised(newItem)) PraisedList.Add(newItem);
        Namesakes([.. PraisedList, .. RecommendList], newItem.trackId).ForEach(track => track.updateInfo(newItem));
    }

    public void PraisedListRemoveItem(MusicItem item) => PraisedList.RemoveAll(track => track.trackId == item.trackId);

    /// <summary>Takes note of a like that the server has accepted, or of its withdrawal.</summary>
    public void NoteLike(MusicItem track, bool isLiked)
    {
        track.clickLike += isLiked ? 1 : -1;
        updateItem(track);
        if (!isLiked) PraisedListRemoveItem(track);
        EngineEventManager.Post(LikesChanged);
    }

    private static List<MusicItem> Namesakes(List<MusicItem> tracks, string trackId) =>
        tracks.FindAll(track => track.trackId == trackId);

    // In place: the list of liked tracks is also a playlist.
    private static void Refill(List<MusicItem> tracks, JsonArray list)
    {
        var read = list.FromObjects<MusicItem>((track, json) => track.DecodeS(json), "musicId");
        tracks.Clear();
        tracks.AddRange(read);
        EngineEventManager.Post(LikesChanged);
    }
}
