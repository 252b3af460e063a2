namespace Yorunami.Client;

/// <summary>
/// The wall of monitors: the guild's bosses that can be fought, those whose rewards wait, and those that are past. The list is
/// asked for from the view's own object and the standing from <see cref="content"/>, so that neither waits for the other.
/// </summary>
public sealed partial class RaidEventView : ScreenView
{
    [Wired] public SceneObject content = null!, win1 = null!;
    [Wired] public TabBar toggles = null!;
    [Wired] public RaidStanding standing = null!;
    [Wired] public RunningTape tape = null!;
    [Wired] public Text period = null!, recovery = null!;

    /// <summary>The tape runs at this speed while the fever lasts.</summary>
    public float feverSpeed;

    private bool once, once2;

    public RaidEventStatus curPage { get; private set; }
    public int pageIndex { get; private set; }
    public GameView? parentV { get; private set; }

    /// <summary>What lies open over it.</summary>
    public RaidWindow? Window => content.Children[^1].Get<RaidWindow>();

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    public void SerParent(GameView? parent) => parentV = parent;

    /// <summary>Leaves word for the home screen, which leads back here after a fight.</summary>
    public override void Open()
    {
        MyPageManager.GetInstance().uiShowType =
            TryGetView<GuildControl>() != null ? UIShowType.RaidGuild
            : TryGetView<MapWorldQuestScript>() != null ? UIShowType.RaidWorldMap
            : UIShowType.RaidMyPage;
        (once, once2) = (true, false);
        base.Open();
    }

    public void ClickTab(RaidEventStatus status)
    {
        if (status == curPage) return;
        (curPage, pageIndex) = (status, 1);
        toggles.Select((int)status - 1);
        Refresh();
    }

    public void ClickRefresh()
    {
        RaidEventManager.TapBtn();
        Refresh();
    }

    public void RefreshRight()
    {
        if (IsClosed) return;
        ShowStanding();
        if (!once) return;
        once = false;
        GlobalEvent.inst.Dispatch(GlobalEventType.OnViewShow, this);
    }

    public void RefreshAwardCount()
    {
        standing.CountClaimable();
        toggles.SetBadge((int)RaidEventStatus.canGetAward - 1, Raid.awardCount);
    }

    protected override void OnOpening()
    {
        foreach (var window in content.GetAllInTree<RaidWindow>()) window.Owner.Destroy();
        Listen(EngineEventType.RAID_NEW_KILLBOSS, OnBossCalmed);
        Listen(EngineEventType.RAID_BOSS_CALLED, OnBossCalled);
        Listen(EngineEventType.RAID_ITEM_TIME_OUT, RemoveRowOf);
        Listen(EngineEventType.RAID_ITEM_DES, OnRowCollected);
        Listen(EngineEventType.RAID_REFRESH_PERSONAL_AWARD, RefreshAwardCount);
        Listen(EngineEventType.RAID_NEW_STANDING, ShowStanding);
        Listen(EngineEventType.RAID_END, TellTheEnd);
        (curPage, pageIndex, once2) = (RaidEventStatus.canFight, 1, true);
        toggles.Select(0);
        ClearAll();
        noItemTip.SetActive(false);
        SetPageText();
        if (HasGuild) ShowStanding();
        OnEnabled();
    }

    protected override void OnClosing() => MyPageManager.GetInstance().uiShowType = UIShowType.MyPage;

    protected override void OnEnabled()
    {
        if (!once2 || IsClosed) return;
        Clock.Scale = 1;
        if (HasGuild) Refresh();
        else Delay(Close, 0);
    }

    protected override void OnUpdate()
    {
        tape.Speed = Raid.SurFeverTime > 0 ? feverSpeed : 0;
        win1.SetActive(!IsCovered());
    }

    private static bool HasGuild => DataManage.GetInstance().guildInfo is not null;

    private bool IsCovered()
    {
        foreach (var child in content.Children)
            if (child.Get<RaidWindow>() is { Covers: true }) return true;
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
        var (end, penlights) = (GlobalManager.GetTime(Raid.endTime), EnManager.GetInstance().GetEn(EnManager.EnType.raidEn));
        period.Value = Raid.endTime == 0 ? "" : LanguageManager.Get("raidUntil", end.Month, end.Day, end.Hour, end.Minute);
        recovery.Value = LanguageManager.Get("raidRecovery", penlights.EnRecoveryTimesPerPoint / 60);
        getAllAwardTip.Value = Raid.Deadline;
        standing.Show();
        RefreshAwardCount();
    }

    // Under the standby screen, the refused fight tells it.
    private void TellTheEnd()
    {
        if (Owner.IsActive) RaidEventManager.ShowFightPopup(RaidEventManager.ERaidFailCode.NotRaidEventTime, Close);
    }
}
