namespace Yorunami.Client;

public sealed partial class MissionControl : ScreenView
{
    private const int DailyTab = 0, AchievementTab = 1;

    /// <summary>The place to which <see cref="ChatManager"/> moves the mini chat.</summary>
    [Wired] public SceneObject chat = null!;

    [Wired] public TabBar tabs = null!;
    [Wired] public Text titleTip = null!, tally = null!;
    public MiniChat? miniChat;

    private DateTime shownDay;
    private int shownClaimable;

    private static MissionData Missions => DataManage.GetInstance().missionData;

    private bool ShowsDaily => tabs.Current == DailyTab;

    public void Claim(MissionStatusData step) => HandleAndPost(step, EngineEventType.MISSION_RECEOVE_AWARD, OnReceiveAwardClisk);

    public void Claim(MissionDailyStatus daily) =>
        HandleAndPost(daily, EngineEventType.MISSION_DAILY_RECEOVE_AWARD, OnReceiveDailyAwardClisk);

    public void initMiniChat() => miniChat = MiniChat.CreateIn(chat, replaced: miniChat);

    protected override void OnOpening()
    {
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
        MyPageManager.GetInstance().taskIsNew = false;
        GreetingSeenApi.See(Greeting.DailyMissions);
        Listen(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT, ShowNewProgress);
        UiSound.Play("MISSION");
        shownDay = Missions.DayOfDailyMissions;
        tabs.Select(DailyTab);
        init();
    }

    protected override void OnUpdate()
    {
        var today = GlobalManager.GetInstance().NowDateTime.Date;
        if (today <= shownDay) return;
        shownDay = today;

        // After midnight, the reply to any request also brings the new missions. So this asks for mails, but any other request
        // would do.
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
        var dailies = Missions.ListMissionDailyStatus.FindAll(isCurrentDay);
        tally.Value = ShowsDaily
            ? LanguageManager.Get("missionTally", dailies.Count(daily => daily.achiStatus), dailies.Count)
            : LanguageManager.Get("missionTally", Missions.ClaimedCount, MasterDataManage.All<MAchievement>().Count());
    }

    private void updateBandge()
    {
        tabs.SetBadge(DailyTab, Missions.completeDailyCount);
        tabs.SetBadge(AchievementTab, Missions.completeUsuallyCount);
        shownClaimable = Missions.missionCompleteNum;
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

    private void ShowNewProgress()
    {
        // While this screen is open, the player can complete a mission by writing in the chat. But the event is also posted for
        // other reasons. So the lists are updated only if the number of rewards to claim has changed.
        if (shownClaimable != Missions.missionCompleteNum) ShowProgress();
    }

    private void ShowProgress()
    {
        // Both lists are shown anew, because the player may have changed to the other tab since the request.
        upateDailyItems();
        upateUsuallyItems();
        updateBandge();
    }
}
