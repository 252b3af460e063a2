/*
 * Turns a ring of battle modes sideways and shows the banner that belongs to the place in front. A
 * swipe turns the ring and posts an event; the ring's EndChangeFun then leads to OnMoveEndEvent,
 * which passes the ring's index to ChangeBanner. OnStart may also open the notices when the game
 * has started on this screen, and the end of the login bonus leads on to the season reward.
 */
namespace Yorunami.Client;

/// <summary>
/// The earlier screen for choosing a battle mode: a ring that turns sideways, a banner for each mode, and the bar of the player's
/// arena class.
/// </summary>
[NoWayIn("BattleModelSelectedUI has taken its place")]
public sealed class BattleModeSelectUI : ModeSelectView
{
    private const int CampPlace = 1;

    [Wired] public BattleModeArenaExpBar expBar = null!;
    [Wired] public List<Image> bannerList = [];
    [Wired] public List<SceneObject> msgBannerList = [];
    [Wired] public SceneObject chat = null!;

    private MiniChat? miniChat;

    public override void Show()
    {
        base.Show();
        UiSound.Play("standby_town");
        userCurrencyList.RefreshData();
        ChatManager.GetInstance().ShoworHideMiniChat(chat, show: true);
    }

    public void initMiniChat() => miniChat = MiniChat.CreateIn(chat, replaced: miniChat);

    public void OpenMyPageEvent()
    {
        cancelSound = false;
        Close();
        UiSound.Tap();
    }

    public void ShowArenaData() => expBar.SetData(DataManage.Player.arenaData);

    public void ChangeBanner(int value)
    {
        foreach (var (place, banner) in bannerList.Index()) banner.Owner.SetActive(place == value);
        // Only the message at CampPlace is switched here. Without redWhiteData it keeps the state
        // it had.
        if (Store.redWhiteData is not null) msgBannerList[CampPlace].SetActive(value == CampPlace);
    }

    public void OpenFirstLoginWebView()
    {
        if (!LoginBonusControl.IsCompleteTutorial() || !LoginBonusControl.IsFirstLogin()) return;
        CommonWebView.OpenNoticesSilently();
        // The login bonus is checked through the callback of the notices. If no such view is
        // found, no callback is set, and the check isn't started from here.
        TryGetView<CommonWebView>()?.callBack = LoginBonusControl.checkLoginBonus;
    }

    public void OpenPVPEndRewardUI() => Entrances.SeasonReward();

    protected override void OnOpening()
    {
        base.OnOpening();
        RefreshResourceNum();
        ShowArenaData();
        rsPanel.EndChangeFun = OnMoveEndEvent;
    }

    protected override void InitEventListener()
    {
        base.InitEventListener();
        Listen(EngineEventType.LOGIN_BONUS_COMPLETE_EVENT, OpenPVPEndRewardUI);
    }

    protected override void OnStart()
    {
        var hasFinishedTutorial = DataManage.Player.tutorialEndTime > 0;
        var isFirstScreen = Store.startUpType == StartUpType.Battle;
        if (!hasFinishedTutorial || !isFirstScreen) return;
        // Resetting the value before the notices open makes this happen once per start: a later
        // instance of the screen finds None and returns above.
        Store.startUpType = StartUpType.None;
        OpenFirstLoginWebView();
    }

    protected override void OnSwiped(int direction)
    {
        // A swipe to the left brings the right neighbour to the front, so a direction of -1 leads
        // to RightChange. A direction of 0 would count as a swipe to the right.
        var isLeftwards = direction < 0;
        if (isLeftwards) OnChangeRightPageEvent();
        else OnChangeLeftPageEvent();
    }

    private void OnChangeLeftPageEvent()
    {
        rsPanel.LeftChange();
        EngineEventManager.Post(EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_LEFT);
    }

    private void OnChangeRightPageEvent()
    {
        rsPanel.RightChange();
        EngineEventManager.Post(EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_RIGHT);
    }

    private void OnMoveEndEvent() => ChangeBanner(rsPanel.GetNowIndex());
}
