namespace Yorunami.Client;

/// <summary>The special map: a television for each kind of dungeon, on the air while the server lists any.</summary>
public sealed class MapSpecialQuest : ScreenView, ITabbedView
{
    private const string Music = "03_FES_MAP";
    private const long Slack = 1000;

    [Wired] public List<MapSpecailItem> itemList = [];
    [Wired] public SpecialMapListPanel specialMapListPanel = null!;
    [Wired] public List<SceneObject> beneathTheList = [];
    [Wired] public SceneObject chat = null!;

    /// <summary>The kind of dungeon to open as soon as the dungeons are known; 0 for none.</summary>
    public int InitTabIndex { get; set; }

    /// <summary>The world map beneath, if there is one.</summary>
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
        SoundControll.GetInstance().DeleteFromPlayinglist(Music, 0.5f);
    }

    public void AskForDungeons() =>
        this.Ask<GetSpecialMapDungeonAPI>(request => request.GetSpecialMapDungeons()).Then(SetDungeonsData);

    public void OpenMapList(DungeonType kind)
    {
        specialMapListPanel.ShowList(kind);
        ShowTelevisions(false);
    }

    public void CloseMapList()
    {
        specialMapListPanel.Hide();
        ShowTelevisions(true);
    }

    /// <summary>Leaves both maps.</summary>
    public void CloseBtnHandle01() => Leave(UiSound.Cancel, () =>
    {
        EngineEventManager.Post(EngineEventType.SPMAP_EXIT);
        Navigation.currentSelectChapterId = 0;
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
        (isShowModelDemand, cancelSound) = (false, false);
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        CloseMapList();
        itemList.ForEach(entrance => entrance.ShowProgramme(null));
        AskForDungeons();
    }

    protected override void OnClosing()
    {
        InitTabIndex = 0;
        TimeDelay.inst.Remove(AskForDungeons);
    }

    // Two views change, and both behind one curtain.
    private void Leave(Action sound, Action change)
    {
        sound();
        BehindOverlay(change);
    }

    private void ShowTelevisions(bool shown) => beneathTheList.ForEach(part => part.SetActive(shown));

    private void SetDungeonsData()
    {
        var dungeons = SpecialMapManager.GetInstance().specialMapData!;
        foreach (var entrance in itemList.Where(entrance => entrance.dungeonType != DungeonType.DungeonChallenge))
            entrance.ShowProgramme(dungeons.ListOf(entrance.dungeonType).FirstOrDefault());
        AwaitNextChange(dungeons);
        if (specialMapListPanel.Owner.ActiveSelf) ListAnew(specialMapListPanel.Kind);
        OpenDungeonItem();
    }

    private void AwaitNextChange(SpecialMapDungeonsData dungeons)
    {
        var now = GlobalManager.GetInstance().NowTotaMilillisecond;
        var ends = dungeons.leftList.Concat(dungeons.bottomList).Select(dungeon => dungeon.event_end_time).Where(end => end > now);
        if (ends.DefaultIfEmpty().Min() is > 0 and var next) TimeDelay.inst.RestartAt(AskForDungeons, next + Slack);
    }

    private void ListAnew(DungeonType kind)
    {
        if (itemList.Exists(entrance => entrance.dungeonType == kind && !entrance.isLocked)) specialMapListPanel.ShowList(kind);
        else CloseMapList();
    }

    private void OpenDungeonItem()
    {
        var kind = (DungeonType)(InitTabIndex != 0 ? InitTabIndex : Navigation.dungeonEntranceId);
        InitTabIndex = Navigation.dungeonEntranceId = 0;
        if (kind != DungeonType.None) itemList.Find(entrance => entrance.dungeonType == kind)?.ItemClickHandle();
    }
}
