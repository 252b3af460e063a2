/*
 * Runs the mode screen around an upright ring that turns by button or by swipe. Show calls
 * UpDatePlayerMsgEvent, which redraws the arena panel, the counts, the currencies, the user's
 * details and the stands; the same method answers the event for changed player data. OnOpening
 * starts the stands' idle actions and ties the page buttons to the ring, so that they are hidden
 * while it turns. Buttons and swipes both end in BringUpperCard or BringLowerCard, but only swipes
 * post an event as well.
 */
namespace Yorunami.Client;

/// <summary>
/// The screen for choosing a battle mode. The modes are on a ring between the player's main unit and a guest.
/// </summary>
public sealed partial class BattleModelSelectedUI : ModeSelectView
{
    [Wired] public BattleModelArenaPanel arenaPanel = null!;
    [Wired] public UserInfoPanel userInfoPanel = null!;
    [Wired] public ExpNumPanel expNumPanel = null!;
    [Wired] public Button ClearingHouseBtn = null!, upBtn = null!, downBtn = null!;
    [Wired] public NumberTips taskNumTips = null!, PresentNumText = null!;

    public override void Show()
    {
        base.Show();
        // This must follow base.Show, because the update returns at once while the screen is
        // inactive.
        UpDatePlayerMsgEvent();
        // Music that is already playing goes on. The screen's own piece starts only when the
        // player's status is anything but Play.
        if (MusicManager.GetInstance().playerStatus != MusicPlayerStatus.Play) UiSound.Play(SoundUtilName.BATTLE_MODE);
        arenaPanel.RefreshTimer();
    }

    public override void Hide()
    {
        menuList.CloseThis();
        base.Hide();
    }

    /// <summary>
    /// Besides being part of the full update, this answers BOX_UPDATE_MSG_NUM directly. Unlike the
    /// handlers of the other two events, it doesn't check whether the screen is active.
    /// </summary>
    public override void RefreshResourceNum()
    {
        base.RefreshResourceNum();
        taskNumTips.SetMsgNum(Store.missionData.missionCompleteNum);
        PresentNumText.SetMsgNum(Store.mailNum);
    }

    public void OnGoToMyPageBtnEvent() => Close();

    /// <summary>Called by the lower button. The ring turns upwards.</summary>
    public void OnUpPageEvent() => BringLowerCard();

    /// <summary>Called by the upper button. The ring turns downwards.</summary>
    public void OnDownPageEvent() => BringUpperCard();

    public void OnPresentBtnEvent()
    {
        Entrances.Presents();
        UiSound.Dialog();
    }

    public void OpenChatUIEvent() => Entrances.ByTap(Entrances.Chat);

    public void OnTaskBtnEvent() => Entrances.ByTap(Entrances.Missions);

    protected override void OnOpening()
    {
        base.OnOpening();
        BeginIdleActions();
        // The ring calls these at the start and the end of a turn. They have to stay a pair, or
        // the page buttons would remain hidden after the first turn.
        rsPanel.StartChangeFun = HidePageBtn;
        rsPanel.EndChangeFun = ShowPageBtn;
        ClearingHouseBtn.Owner.SetActive(PlayerData.isOpenPYJY);
    }

    protected override void InitEventListener()
    {
        base.InitEventListener();
        Listen(EngineEventType.MYPAGE_PLAYERMSG_UPDATE, UpDatePlayerMsgEvent);
        Listen(EngineEventType.BOX_UPDATE_MSG_NUM, RefreshResourceNum);
        Listen(EngineEventType.MYPAGE_REFRESH_HEAD_ICON, RefreshHeadEvent);
    }

    // The ring turns with the finger, so a swipe downwards brings the upper card to the front.
    protected override void OnSwiped(int direction)
    {
        // A direction of -1 is a swipe downwards and leads through OnChangeUpPageEvent to the
        // upper card. A direction of 0 would bring the lower one.
        var isDownwards = direction < 0;
        if (isDownwards) OnChangeUpPageEvent();
        else OnChangeDownPageEvent();
    }

    /// <summary>
    /// The ring itself only speaks of right and left. On this upright ring, right means the upper
    /// card and left the lower one, and these two methods are the only place where that is
    /// translated.
    /// </summary>
    private void BringUpperCard() => rsPanel.RightChange();

    private void BringLowerCard() => rsPanel.LeftChange();

    private void OnChangeUpPageEvent()
    {
        BringUpperCard();
        EngineEventManager.Post(EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_UP);
    }

    private void OnChangeDownPageEvent()
    {
        BringLowerCard();
        EngineEventManager.Post(EngineEventType.BATTLE_MODE_SELECT_CHANGE_ITEN_DOWN);
    }

    // A hidden screen needs no update, because it is updated whenever it is shown.
    private void UpDatePlayerMsgEvent()
    {
        if (Store.playerData is null || !Owner.IsActive) return;
        arenaPanel.Refresh();
        RefreshResourceNum();
        userCurrencyList.RefreshData();
        userInfoPanel.RefreshData();
        // The guest is drawn anew on each update, so a change of the player's data can also change
        // who stands on the left.
        ShowModel();
    }

    private void RefreshHeadEvent()
    {
        // A hidden screen can skip this, since Show refreshes the whole user panel.
        if (Owner.IsActive) userInfoPanel.ShowHeadIcon();
    }

    private void OnInfoHeld(bool isHeld) =>
        HandleAndPost(isHeld, EngineEventType.MYPAGE_OPEN_EXP_PANEL_EVENT, OpenExpNumPanelEvent);

    private void OpenExpNumPanelEvent(bool isHeld)
    {
        if (isHeld) expNumPanel.Show();
        else expNumPanel.Hide();
    }

    private void HidePageBtn() => SetPageButtons(false);

    private void ShowPageBtn() => SetPageButtons(true);

    private void SetPageButtons(bool areShown)
    {
        upBtn.Owner.SetActive(areShown);
        downBtn.Owner.SetActive(areShown);
    }
}
