namespace Yorunami.Client;

/// <summary>
/// The screen of the raid event, a wall of monitors. Its tabs list the guild's bosses to fight, those whose rewards can be
/// collected, and past ones.
/// <para>
/// An object can wait for only one raid request at a time. So this screen's own object asks for the list, and
/// <see cref="content"/> for the standing.
/// </para>
/// </summary>
public sealed partial class RaidEventView : ScreenView
{
    /// <summary>The parent of the wall of monitors and of the windows that open over it.</summary>
    [Wired] public SceneObject content = null!;

    [Wired] public SceneObject wall = null!;

    [Wired] public TabBar toggles = null!;
    [Wired] public RaidStanding standing = null!;
    [Wired] public RunningTape tape = null!;
    [Wired] public Text period = null!, recovery = null!;

    public float feverSpeed;

    private bool hasToldTheTutorial;
    private bool hasOpened;

    /// <summary>The chosen tab.</summary>
    public RaidEventStatus curPage { get; private set; }

    /// <summary>The number of the page in the chosen tab, from 1.</summary>
    public int pageIndex { get; private set; }
    public GameView? parentV { get; private set; }

    /// <summary>The window that is open over the monitors, or null.</summary>
    public RaidWindow? Window
    {
        get
        {
            // An open window is always the last child.
            return content.Children[^1].Get<RaidWindow>();
        }
    }

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    public void SerParent(GameView? parent) => parentV = parent;

    public override void Open()
    {
        // After a fight, the home screen opens this screen again, and also the one from which the player has come.
        MyPageManager.GetInstance().uiShowType = OpenedFrom();
        hasToldTheTutorial = false;
        hasOpened = false;
        base.Open();
    }

    public void ClickTab(RaidEventStatus status)
    {
        if (status == curPage) return;
        curPage = status;
        pageIndex = 1;
        toggles.Select(TabOf(status));
        Refresh();
    }

    public void ClickRefresh()
    {
        UiSound.Tap();
        Refresh();
    }

    public void RefreshRight()
    {
        if (IsClosed) return;
        ShowStanding();
        if (hasToldTheTutorial) return;
        hasToldTheTutorial = true;
        GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);
    }

    public void RefreshAwardCount()
    {
        standing.ShowClaimableRewards();
        toggles.SetBadge(TabOf(RaidEventStatus.canGetAward), Raid.awardCount);
    }

    protected override void OnOpening()
    {
        foreach (var window in content.GetAllInTree<RaidWindow>()) window.Owner.Destroy();
        Listen(EngineEventType.RAID_NEW_KILLBOSS, OnBossBeaten);
        Listen(EngineEventType.RAID_BOSS_CALLED, OnBossCalled);
        Listen(EngineEventType.RAID_ITEM_TIME_OUT, RemoveRowOf);
        Listen(EngineEventType.RAID_ITEM_DES, OnRowCollected);
        Listen(EngineEventType.RAID_REFRESH_PERSONAL_AWARD, RefreshAwardCount);
        Listen(EngineEventType.RAID_NEW_STANDING, ShowStanding);
        Listen(EngineEventType.RAID_END, TellTheEnd);
        curPage = RaidEventStatus.canFight;
        pageIndex = 1;
        hasOpened = true;
        toggles.Select(0);
        ClearAll();
        noItemTip.SetActive(false);
        SetPageText();
        if (HasGuild) ShowStanding();
        BeginVisit();
    }

    protected override void OnClosing() => MyPageManager.GetInstance().uiShowType = UIShowType.MyPage;

    protected override void OnEnabled()
    {
        // The first time, OnOpening begins the visit instead, once it has set up the screen.
        if (hasOpened && !IsClosed) BeginVisit();
    }

    protected override void OnUpdate()
    {
        tape.Speed = Raid.SurFeverTime > 0 ? feverSpeed : 0;
        wall.SetActive(!IsCovered());
    }

    private static bool HasGuild => DataManage.GetInstance().guildInfo is not null;

    // The tabs are in the order of the statuses, which are counted from 1.
    private static int TabOf(RaidEventStatus status) => (int)status - 1;

    private static UIShowType OpenedFrom()
    {
        if (TryGetView<GuildControl>() != null) return UIShowType.RaidGuild;
        return TryGetView<MapWorldQuestScript>() != null ? UIShowType.RaidWorldMap : UIShowType.RaidMyPage;
    }

    private void BeginVisit()
    {
        // The last battle may have run at another speed.
        Clock.Scale = 1;
        if (HasGuild) Refresh();
        else Delay(Close, 0); // Not at once, because the screen may just be opening.
    }

    private bool IsCovered()
    {
        // Another window can be open above the one that covers the wall.
        foreach (var child in content.Children)
            if (child.Get<RaidWindow>() is { HidesWall: true }) return true;
        return false;
    }

    private void ChooseTab(int index) => ClickTab((RaidEventStatus)(index + 1));

    private void Refresh()
    {
        AskForList();
        Raid.GetPtRankFeverInfo(content)?.Then(RefreshRight);
    }

    private void ShowStanding()
    {
        var end = GlobalManager.GetTime(Raid.endTime);
        period.Value = Raid.endTime == 0 ? "" : LanguageManager.Get("raidUntil", end.Month, end.Day, end.Hour, end.Minute);

        var penlights = EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);
        var minutesPerPoint = penlights.EnRecoveryTimesPerPoint / 60;
        recovery.Value = LanguageManager.Get("raidRecovery", minutesPerPoint);
        getAllAwardTip.Value = Raid.RewardDeadlineText;
        standing.Show();
        RefreshAwardCount();
    }

    // A player who is on the standby screen is told only when the fight is refused.
    private void TellTheEnd()
    {
        if (Owner.IsActive) RaidEventManager.ShowFightPopup(RaidEventManager.ERaidFailCode.NotRaidEventTime, Close);
    }
}
