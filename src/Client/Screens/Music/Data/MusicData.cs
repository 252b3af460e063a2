using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The server's tracks: those it recommends, those the player likes, and how many like each.</summary>
public sealed class MusicData
{
    public List<MusicItem> RecommendList { get; private set; } = [];
    public List<MusicItem> PraisedList { get; private set; } = [];
    public List<MusicItem> allPraisedMusicList { get; private set; } = [];
    public bool isFirstOpenMusic { get; set; } = true;

    public void readRecommendMusics(JsonArray list) => RecommendList = Tracks(list);

    public void readPraisedMusics(JsonArray list) => PraisedList = Tracks(list);

    public void readAllMusicPraiseList(JsonArray list) => allPraisedMusicList = Tracks(list);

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
        if (!isPrised(newItem))
            PraisedList.Add(newItem);
        Namesakes([.. PraisedList, .. RecommendList], newItem.trackId).ForEach(track => track.updateInfo(newItem));
    }

    public void PraisedListRemoveItem(MusicItem item) => PraisedList.RemoveAll(track => track.trackId == item.trackId);

    private static List<MusicItem> Namesakes(List<MusicItem> tracks, string trackId) =>
        tracks.FindAll(track => track.trackId == trackId);

    private static List<MusicItem> Tracks(JsonArray list) =>
        list.FromObjects<MusicItem>((track, json) => track.DecodeS(json), "musicId");
}
