using static Yorunami.Client.MusicListItem;
using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>
/// Shows either the tracks that the player has heard, or those that they like. When the player taps a track, the radio plays it,
/// and then goes on with the same list.
/// </summary>
public sealed class MyListPanel : Component
{
    private const float ITEM_HEIGHT = 106;
    private const int FreeRowsAtEnd = 1;
    private const float SecondsBetweenRows = 0.1f;

    // The index of the last liked track that is shown. If the player likes more tracks, these are played too, but not shown.
    private const int MAX_SHOW = 50;

    [Wired] public GameTab tabHistory = null!, tabFavorite = null!;
    [Wired] public Transform itemArea = null!;
    [Wired] public ScrollArea scroll = null!;
    [Wired] public SceneObject noHistory = null!, noFavorite = null!;

    private readonly EventListeners listeners = new();
    private readonly List<MusicListItem> itemList = [];

    // The tracks that the player has heard, the oldest first.
    private List<MusicItem> history = [];
    private Routine? filling;

    private static List<MusicItem> Liked => DataManage.GetInstance().musicData.PraisedList;

    public void addEvent()
    {
        removeEvent();
        listeners.Add(EngineEventType.MUSIC_PLAY, OnMusicPlay);
        listeners.Add(EngineEventType.MUSIC_PAUSE_EVENT, RefreshRows);
        listeners.Add(MusicData.LikesChanged, OnLikesChanged);
    }

    public void removeEvent() => listeners.RemoveAll();

    public void init()
    {
        addEvent();
        onTabHistoryClick();
    }

    public void close()
    {
        removeEvent();
        tabHistory.isSelected = false;
        tabFavorite.isSelected = false;
        clearItemsList();
    }

    public void onTabHistoryClick() => updateList(MusicItemStatus.History);

    public void onTabFavoriteClick() => updateList(MusicItemStatus.Favourite);

    public void onbtnDetailClick() => CommonWebView.OpenLink(PageLink.Music);

    public void clearAllSelect() => itemList.ForEach(row => row.isPlaying = false);

    protected override void OnDestroyed() => removeEvent();

    private void updateList(MusicItemStatus status)
    {
        UiSound.Select();
        tabHistory.isSelected = status == MusicItemStatus.History;
        tabFavorite.isSelected = status == MusicItemStatus.Favourite;
        clearItemsList();
        filling = StartRoutine(tabFavorite.isSelected ? updateFavoriteItem() : updateHistoryItem());
    }

    private IEnumerable<Wait> updateHistoryItem()
    {
        // Each track that is played becomes the newest of the stored history. So the list isn't read again while the history
        // itself is played: its order would change all the time.
        if (history.Count == 0 || MusicManager.GetInstance().curPlayGroupEnum != MusicGroup.history)
            history = Cookies.GetInstance().getHistoryMusic() ?? [];
        MusicManager.GetInstance().UpdateMusicList(MusicGroup.history, history);
        return AddMissingRows(MusicGroup.history, Enumerable.Reverse(history));
    }

    private IEnumerable<Wait> updateFavoriteItem()
    {
        MusicManager.GetInstance().UpdateMusicList(MusicGroup.favorite, Liked);
        return AddMissingRows(MusicGroup.favorite, Liked.Take(MAX_SHOW + 1));
    }

    private void clearItemsList()
    {
        filling?.Stop();
        itemList.ForEach(row => row.Owner.Destroy());
        itemList.Clear();
        scroll.StopMovement();
        itemArea.AnchoredPosition = itemArea.AnchoredPosition with { Y = 0 };
    }

    private IEnumerable<Wait> AddMissingRows(MusicGroup group, IEnumerable<MusicItem> tracks)
    {
        // The tracks are copied, because the list can change while the rows are added.
        foreach (var track in tracks.ToList().Where(track => RowOf(track) == null))
        {
            addItem(track, group, isFirst: false);
            yield return Wait.Seconds(SecondsBetweenRows);
        }
        updateAreaHeight();
    }

    private MusicListItem? RowOf(MusicItem track) => itemList.Find(row => row.data.trackId == track.trackId);

    private void addItem(MusicItem track, MusicGroup group, bool isFirst)
    {
        var row = ResoucesManage.LoadPrefab<MusicListItem>(PrefabPaths.MUSIC_LIST_ITEM, itemArea.Owner)!;

        // Both lists show the larger heart.
        row.itemStatu = MusicItemStatus.Favourite;
        row.setItemInfo(track, group);
        itemList.Insert(isFirst ? 0 : itemList.Count, row);
        updateAreaHeight();
    }

    private void updateAreaHeight()
    {
        foreach (var (place, row) in itemList.Index()) row.Transform.AnchoredPosition = new Vector2(0, -ITEM_HEIGHT * place);
        itemArea.Height = ITEM_HEIGHT * (itemList.Count + FreeRowsAtEnd);
        noHistory.SetActive(itemList.Count == 0 && tabHistory.isSelected);
        noFavorite.SetActive(itemList.Count == 0 && tabFavorite.isSelected);
    }

    private void OnMusicPlay(EngineEvent e)
    {
        if (tabHistory.isSelected && e.eventParams is object[] and [MusicItem track, MusicGroup playlist]
            && playlist != MusicGroup.history)
        {
            MoveToTop(track);
        }

        RefreshRows(e);
    }

    private void MoveToTop(MusicItem track)
    {
        if (RowOf(track) is { } old)
        {
            if (old == itemList[0]) return;
            itemList.Remove(old);
            old.Owner.Destroy();
        }

        // The history is also a playlist. The track becomes the newest in the history, so that the radio plays the tracks in
        // the order of the rows.
        history.RemoveAll(heard => heard.trackId == track.trackId);
        history.Add(track);
        addItem(track, MusicGroup.history, isFirst: true);
    }

    private void OnLikesChanged(EngineEvent e)
    {
        RefreshRows(e);
        if (!tabFavorite.isSelected) return;

        // This only adds rows. A track that isn't liked any more keeps its row until the tab is opened again, so that the
        // player can like it again if that was a mistake.
        filling?.Stop();
        filling = StartRoutine(updateFavoriteItem());
    }

    private void RefreshRows(EngineEvent _) => itemList.ForEach(row => row.Refresh());
}
