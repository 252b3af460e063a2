using static Yorunami.Client.MusicListItem;
using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>The tracks that the player has heard, and those they like. Each list is also its group's playlist.</summary>
public sealed class MyListPanel : Component
{
    private const float ITEM_HEIGHT = 106, SecondsARow = 0.1f;

    /// <summary>The place of the last liked track that gets a row.</summary>
    private const int MAX_SHOW = 50;

    [Wired] public GameTab tabHistory = null!, tabFavorite = null!;
    [Wired] public Transform itemArea = null!;
    [Wired] public ScrollArea scroll = null!;
    [Wired] public SceneObject noHistory = null!, noFavorite = null!;

    private readonly EventListeners listeners = new();
    private readonly List<MusicListItem> itemList = [];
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
        tabHistory.isSelected = tabFavorite.isSelected = false;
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
        // Each track becomes the newest as it plays. While the history itself is played, that would mix up what comes next.
        if (history.Count == 0 || MusicManager.GetInstance().curPlayGroupEnum != MusicGroup.history)
            history = Cookies.GetInstance().getHistoryMusic() ?? [];
        MusicManager.GetInstance().UpdateMusicList(MusicGroup.history, history);
        return Fill(MusicGroup.history, Enumerable.Reverse(history));
    }

    private IEnumerable<Wait> updateFavoriteItem()
    {
        MusicManager.GetInstance().UpdateMusicList(MusicGroup.favorite, Liked);
        return Fill(MusicGroup.favorite, Liked.Take(MAX_SHOW + 1));
    }

    private void clearItemsList()
    {
        filling?.Stop();
        itemList.ForEach(row => row.Owner.Destroy());
        itemList.Clear();
        scroll.StopMovement();
        itemArea.AnchoredPosition = itemArea.AnchoredPosition with { Y = 0 };
    }

    /// <summary>Adds the tracks that have no row yet, one by one.</summary>
    private IEnumerable<Wait> Fill(MusicGroup group, IEnumerable<MusicItem> tracks)
    {
        foreach (var track in tracks.ToList().Where(track => RowOf(track) == null))
        {
            addItem(track, group, isFirst: false);
            yield return Wait.Seconds(SecondsARow);
        }
        updateAreaHeight();
    }

    private MusicListItem? RowOf(MusicItem track) => itemList.Find(row => row.data.trackId == track.trackId);

    private void addItem(MusicItem track, MusicGroup group, bool isFirst)
    {
        var row = ResoucesManage.LoadPrefab<MusicListItem>(PrefabPaths.MUSIC_LIST_ITEM, itemArea.Owner)!;
        row.itemStatu = MusicItemStatus.Favourite;
        row.setItemInfo(track, group);
        itemList.Insert(isFirst ? 0 : itemList.Count, row);
        updateAreaHeight();
    }

    private void updateAreaHeight()
    {
        foreach (var (place, row) in itemList.Index()) row.Transform.AnchoredPosition = new Vector2(0, -ITEM_HEIGHT * place);
        itemArea.Height = ITEM_HEIGHT * (itemList.Count + 1);
        noHistory.SetActive(itemList.Count == 0 && tabHistory.isSelected);
        noFavorite.SetActive(itemList.Count == 0 && tabFavorite.isSelected);
    }

    private void OnMusicPlay(EngineEvent e)
    {
        if (tabHistory.isSelected && e.eventParams is object[] and [MusicItem track, not MusicGroup.history]) PutOnTop(track);
        RefreshRows(e);
    }

    // The playlist follows, or the new row's button would play another track.
    private void PutOnTop(MusicItem track)
    {
        if (RowOf(track) is { } old)
        {
            if (old == itemList[0]) return;
            itemList.Remove(old);
            old.Owner.Destroy();
        }
        history.RemoveAll(heard => heard.trackId == track.trackId);
        history.Add(track);
        addItem(track, MusicGroup.history, isFirst: true);
    }

    // An unliked row stays until the tab is filled again, so that a slip can be undone.
    private void OnLikesChanged(EngineEvent e)
    {
        RefreshRows(e);
        if (!tabFavorite.isSelected) return;
        filling?.Stop();
        filling = StartRoutine(updateFavoriteItem());
    }

    private void RefreshRows(EngineEvent _) => itemList.ForEach(row => row.Refresh());
}
