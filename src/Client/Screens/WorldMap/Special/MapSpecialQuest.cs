namespace Yorunami.Client;

/// <summary>
/// The screen with the special map. It has a television for each kind of dungeon, which is on while there are dungeons of this
/// kind.
/// </summary>
public sealed class MapSpecialQuest : ScreenView, ITabbedView
{
    private const string Music = "03_FES_MAP";
    private const long MillisecondsToWaitAfterAnEnd = 1000;

    [Wired] public List<MapSpecailItem> itemList = [];
    [Wired] public SpecialMapListPanel specialMapListPanel = null!;
    [Wired] public List<SceneObject> beneathTheList = [];
    [Wired] public SceneObject chat = null!;

    /// <summary>The kind of dungeon that is opened as soon as the server has sent the dungeons, or 0 for none.</summary>
    public int InitTabIndex { get; set; }

    public static MapWorldQuestScript? mapWorldQuestScript => TryGetView<MapWorldQuestScript>();

    private static MyPageManager Navigation => MyPageManager.GetInstance();

    public static void OpenView() => InstantiateController.Open<MapSpecialQuest>(PrefabPaths.MAPSPECIAL_QUEST_PATH);

    public static bool CheckTimeOver(DungeonItemData dungeon) =>
        dungeon.event_end_time > 0 && dungeon.event_end_time <= GlobalManager.GetInstance().NowTotaMilillisecond;

    public void StartOnTab(int tab) => InitTabIndex = tab;

    public override void Show()
    {
        base.Show();
        UiSound.Play(Music);
    }

    public override void Hide()
    {
        base.Hide();
        SoundControll.GetInstance().DeleteFromPlayinglist(Music, time: 0.5f);
    }

    public void AskForDungeons() =>
        this.Ask<GetSpecialMapDungeonAPI>(request => request.GetSpecialMapDungeons()).Then(SetDungeonsData);

    public void OpenMapList(DungeonType kind)
    {
        specialMapListPanel.ShowList(kind);
        ShowPartsBeneathTheList(false);
    }

    public void CloseMapList()
    {
        specialMapListPanel.Hide();
        ShowPartsBeneathTheList(true);
    }

    /// <summary>Closes this map and the city map beneath it.</summary>
    public void CloseBtnHandle01() => Leave(UiSound.Cancel, () =>
    {
        EngineEventManager.Post(EngineEventType.SPMAP_EXIT);
        Navigation.currentSelectChapterId = 0;

        // Leave has already played the sound with which the city map would close.
        mapWorldQuestScript?.cancelSound = false;
        mapWorldQuestScript?.closeHandle();
        Close();
    });

    public void StoryBackBtnHandle() => Leave(UiSound.Tap, () =>
    {
        Close();
        if (mapWorldQuestScript is null) Entrances.WorldMap();
    });

    protected override void OnAwake()
    {
        // Puts this screen behind the figures.
        isShowModelDemand = false;

        // Leave plays the sound with which this screen closes.
        cancelSound = false;
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        CloseMapList();
        itemList.ForEach(television => television.ShowProgramme(null));
        AskForDungeons();
    }

    protected override void OnClosing()
    {
        InitTabIndex = 0;
        TimeDelay.inst.Remove(AskForDungeons);
    }

    // Two screens change at once, so this happens while an overlay hides them.
    private void Leave(Action sound, Action change)
    {
        sound();
        BehindOverlay(change);
    }

    private void ShowPartsBeneathTheList(bool shown) => beneathTheList.ForEach(part => part.SetActive(shown));

    private void SetDungeonsData()
    {
        var dungeons = SpecialMapManager.GetInstance().specialMapData!;

        // Challenge dungeons can't be played, even if the server sends some. So their television always stays off.
        foreach (var television in itemList.Where(television => television.dungeonType != DungeonType.DungeonChallenge))
            television.ShowProgramme(dungeons.ListOf(television.dungeonType).FirstOrDefault());
        AwaitNextChange(dungeons);
        if (specialMapListPanel.Owner.ActiveSelf) ListAnew(specialMapListPanel.Kind);
        OpenDungeonItem();
    }

    private void AwaitNextChange(SpecialMapDungeonsData dungeons)
    {
        var now = GlobalManager.GetInstance().NowTotaMilillisecond;
        var offered = dungeons.ListOf(DungeonType.DungeonNormal).Concat(dungeons.ListOf(DungeonType.DungeonEvent));
        var ends = offered.Select(dungeon => dungeon.event_end_time);
        var next = ends.Where(end => end > now).DefaultIfEmpty().Min();
        if (next > 0) TimeDelay.inst.RestartAt(AskForDungeons, next + MillisecondsToWaitAfterAnEnd);
    }

    private void ListAnew(DungeonType kind)
    {
        var isStillOpen = itemList.Exists(television => television.dungeonType == kind && !television.isLocked);
        if (isStillOpen) specialMapListPanel.ShowList(kind);
        else CloseMapList();
    }

    private void OpenDungeonItem()
    {
        // dungeonEntranceId is the kind of the dungeon in which the player fought last.
        var kind = (DungeonType)(InitTabIndex != 0 ? InitTabIndex : Navigation.dungeonEntranceId);
        InitTabIndex = 0;
        Navigation.dungeonEntranceId = 0;
        if (kind != DungeonType.None) itemList.Find(television => television.dungeonType == kind)?.ItemClickHandle();
    }
}
