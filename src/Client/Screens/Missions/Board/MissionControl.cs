namespace Yorunami.Client;

/// <summary>Today's missions and the achievements, a tab each. This file holds the tabs and the claiming.</summary>
public sealed partial class MissionControl : ScreenView
{
    private const int DailyTab = 0, UsualTab = 1;

    [Wired] public SceneObject chat = null!;
    [Wired] public TabBar tabs = null!;
    [Wired] public Text titleTip = null!, tally = null!;
    public MiniChat? miniChat;

    private DateTime shownDate;
    private int shownCount;

    private static MissionData Missions => DataManage.GetInstance().missionData;

    private bool ShowsDaily => tabs.Current == DailyTab;

    public void Claim(MissionStatusData step) => Decide(step, EngineEventType.MISSION_RECEOVE_AWARD, OnReceiveAwardClisk);

    public void Claim(MissionDailyStatus daily) =>
        Decide(daily, EngineEventType.MISSION_DAILY_RECEOVE_AWARD, OnReceiveDailyAwardClisk);

    /// <summary>Gives the screen a mini chat of its own, over the shared one.</summary>
    public void initMiniChat() => miniChat = MiniChat.Renew(miniChat, chat);

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        MyPageManager.GetInstance().taskIsNew = false;
        GreetingSeenApi.See(Greeting.DailyMissions);
        Listen(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT, ShowNewProgress);
        UiSound.Play("MISSION");
        shownDate = Missions.DailyDate;
        tabs.Select(DailyTab);
        init();
    }

    // Any reply after midnight brings the new day's missions; this request asks for nothing else that matters here.
    protected override void OnUpdate()
    {
        var today = GlobalManager.GetInstance().NowDateTime.Date;
        if (today <= shownDate) return;
        shownDate = today;
        this.Ask<MailRefreshDataApi>(request => request.Request()).Then(init);
    }

    protected override void OnClosed() => Missions.ListNewMid.Clear();

    private void init()
    {
        if (IsClosed) return;
        InitAllItems();
        updateBandge();
    }

    private void ShowHeadings()
    {
        titleTip.Value = LanguageManager.Get(ShowsDaily ? "chengjiu_putongshuaxin" : "chengjiu_chengjiushuaxin");
        var today = Missions.ListMissionDailyStatus.FindAll(isCurrentDay);
        tally.Value = ShowsDaily
            ? LanguageManager.Get("missionTally", today.Count(daily => daily.achiStatus), today.Count)
            : LanguageManager.Get("missionTally", Missions.ClaimedCount, MasterDataManage.All<MAchievement>().Count());
    }

    private void updateBandge()
    {
        tabs.SetBadge(DailyTab, Missions.completeDailyCount);
        tabs.SetBadge(UsualTab, Missions.completeUsuallyCount);
        shownCount = Missions.missionCompleteNum;
        ShowHeadings();
    }

    private void OnReceiveAwardClisk(MissionStatusData step) => receiveAward(step.mid);

    private void OnReceiveDailyAwardClisk(MissionDailyStatus daily) => receiveDailyAward(daily.achiMId);

    private void receiveAward(int missionId) =>
        this.Ask<MissionReceiveAwardApi>(request => request.Request(missionId)).Then(receiveAwardResponse);

    private void receiveDailyAward(int missionId) =>
        this.Ask<MissionReceiveDailyAwardApi>(request => request.Request(missionId)).Then(receiveAwardResponse);

    private void receiveAwardResponse()
    {
        ShowProgress();
        UiSound.Play("_09_Reward");
    }

    // The chat at the screen's foot can complete a mission too. The event has other causes as well.
    private void ShowNewProgress()
    {
        if (shownCount != Missions.missionCompleteNum) ShowProgress();
    }

    // Of both tabs: the player may have changed to the other since the request.
    private void ShowProgress()
    {
        upateDailyItems();
        upateUsuallyItems();
        updateBandge();
    }
}
