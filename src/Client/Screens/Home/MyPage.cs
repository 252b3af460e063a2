namespace Yorunami.Client;

/// <summary>The home screen: the player's main unit in the studio, what the player owns, and the way to the quests.</summary>
public sealed class MyPage : GameView
{
    private const int FirstDayHour = 5, LastDayHour = 16;
    private const string DayMusic = "home-day", NightMusic = "home-night";

    [Wired] public Image room = null!;
    [Wired] public Sprite dayRoom = null!, eveningRoom = null!;
    [Wired] public UserInfoPanel userInfo = null!;
    [Wired] public UnitPanel unitPanel = null!;
    [Wired] public MainUnitStand stand = null!;

    private bool? isDay;

    private static EngineEventManager Bus => EngineEventManager.GetInstance();

    public override void Show()
    {
        base.Show();
        ShowPlayerData();

        // The screen that was above may have played music of its own.
        isDay = null;
        FollowTheHour();
    }

    public void OpenQuests()
    {
        InstantiateController.Open<QuestChooser>(QuestChooser.TemplatePath);
        UiSound.Tap();
    }

    public void OpenNotices() => CommonWebView.OpenNotices();

    public void OpenSound()
    {
        InstantiateController.Open<SoundManager>("Game/Setting/UIPrefab/SoundPanel");
        UiSound.Tap();
    }

    public void OpenHandover() => AccountViews.OpenDeviceChange();

    public void OpenSupport() => AccountViews.OpenSupport();

    // The screen is built behind the page-change overlay.
    protected override void OnAwake()
    {
        (isHideParentPanel, escapeFlg) = (true, false);
        SceneConstant.changePageLoading.NoAnimationShow();
        base.OnAwake();
        Bus.AddEventListener(EngineEventType.MYPAGE_PLAYERMSG_UPDATE, OnPlayerUpdated);
        GameInitialization.GetInstance()?.CloseBGM();
    }

    protected override void OnStart()
    {
        var routing = MyPageManager.GetInstance();
        if (routing.uiShowType == UIShowType.BattleMode)
            nextGameView = InstantiateController.Open<QuestChooser>(QuestChooser.TemplatePath);
        routing.uiShowType = UIShowType.MyPage;
    }

    protected override void OnUpdate() => FollowTheHour();

    protected override void OnDestroy()
    {
        Bus.RemoveEventListener(EngineEventType.MYPAGE_PLAYERMSG_UPDATE, OnPlayerUpdated);
        base.OnDestroy();
    }

    private void OnPlayerUpdated(EngineEvent e) => ShowPlayerData();

    private void ShowPlayerData()
    {
        userInfo.RefreshData();
        var mainUnit = DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId);
        unitPanel.SetData(mainUnit);
        stand.ShowModel(mainUnit?.mUnitData);
    }

    private void FollowTheHour()
    {
        var day = GlobalManager.GetInstance().NowDateTime.Hour is >= FirstDayHour and <= LastDayHour;
        if (day == isDay) return;
        isDay = day;
        room.Sprite = day ? dayRoom : eveningRoom;
        SoundControll.GetInstance().CreateSound(day ? DayMusic : NightMusic, isInGraualy: true);
    }
}
