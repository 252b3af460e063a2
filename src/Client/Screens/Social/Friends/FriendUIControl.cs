namespace Yorunami.Client;

public sealed class FriendUIControl : ScreenView, ITabbedView
{
    private const int ListTab = 0, AddTab = 1, ApplyTab = 2, InviteTab = 3;

    private static readonly PerHost<FriendUIControl?> Latest = new();

    [Wired] public TabBar tabs = null!;
    [Wired] public Text textFriendNum = null!;
    [Wired] public SceneObject tabBtn04 = null!, imgFriendNumber = null!, lightLegend = null!, desk = null!;

    /// <summary>The place of the mini chat on most tabs, and its place on the tab with the friends.</summary>
    [Wired] public SceneObject chat = null!, listChat = null!;

    [Wired] public FriendListViewControl viewFriendList = null!;
    [Wired] public FriendAddViewControl viewFriendAdd = null!;
    [Wired] public FriendApplyControl viewFriendApplyState = null!;
    [Wired] public FriendInviteControl viewFriendInvite = null!;

    public static FriendUIControl? instance => Latest.Value;

    /// <summary>
    /// The number of the tab with which the screen opens, from 1. With 0, the screen shows the tab that was open before.
    /// </summary>
    public int InitTabIndex { get; set; } = 1;

    public MiniChat? miniChat { get; private set; }

    private static FriendManager Friends => FriendManager.Instance;

    private FriendPage[] Pages => [viewFriendList, viewFriendAdd, viewFriendApplyState, viewFriendInvite];

    public void StartOnTab(int number) => InitTabIndex = number;

    /// <summary>Gives this screen a mini chat of its own, above the shared one.</summary>
    public void initMiniChat() => miniChat = MiniChat.CreateIn(chat, replaced: miniChat);

    public void onCloseEvent() => Close();

    public void OnBtnFriendListClick() => tabs[ListTab].IsOn = true;

    public void OnBtnFriendAddFriendClick() => tabs[AddTab].IsOn = true;

    public void OnBtnFriendApplyStateClick() => tabs[ApplyTab].IsOn = true;

    public void OnBtnFriendInviteClick() => tabs[InviteTab].IsOn = true;

    public void updateBadge()
    {
        tabs.SetBadge(ListTab, Friends.newFriendCont);
        tabs.SetBadge(ApplyTab, Friends.friendInfoList_ReceivedApply.Count);
    }

    public void updateFriendNum() => textFriendNum.Value =
        $"<color='0xffffff'>{Friends.friendInfoList_myFriend.Count}</color>/{DataManage.Parameters.maxFriendNum}";

    protected override void OnAwake()
    {
        Latest.Value = this;

        // Despite its name, this switch is only about the tab for invitations.
        tabBtn04.SetActive(PlayerData.isOpenFriend);
        HideAllView();
        base.OnAwake();
    }

    protected override void OnOpening()
    {
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.friend);
        addEvents();
        UpdataReceivedApply();
        Friends.Send_RequestFriendListApplyListReceiveApplyList();

        var tab = InitTabIndex - 1;
        if (tab is < ListTab or > InviteTab) return;

        // Select only marks the tab. When the player taps a tab, the bar calls ShowTab by itself.
        tabs.Select(tab);
        ShowTab(tab);
    }

    protected override void OnClosing()
    {
        // The object may be used again when the screen opens next. Then it still shows the tab that was open.
        InitTabIndex = 0;
        Friends.HideMsgBoxFriendInfo();
    }

    protected override void OnDestroy()
    {
        Friends.newFriendCont = 0;
        base.OnDestroy();
    }

    private void addEvents()
    {
        Listen(EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE, UpdataReceivedApply);
        Listen(EngineEventType.FRIEND_LIST_UPDATE, UpdataReceivedApply);
        Array.ForEach(Pages, page => page.addEvents(this));
    }

    // Also called when the list of friends has changed.
    private void UpdataReceivedApply()
    {
        updateBadge();
        updateFriendNum();
    }

    private void HideAllView() => Array.ForEach(Pages, page => page.Owner.SetActive(false));

    private void ShowTab(int tab)
    {
        // A player who leaves the list has seen the new friends in the list, so they don't count as new any more.
        if (tab != ListTab && viewFriendList.Owner.ActiveSelf) Friends.newFriendCont = 0;
        HideAllView();
        Pages[tab].Owner.SetActive(true);
        Pages[tab].OnChosen();
        imgFriendNumber.SetActive(tab != InviteTab);
        lightLegend.SetActive(tab == ListTab);
        desk.SetActive(tab != ListTab);
        chat.SetActive(tab != ListTab);
        ChatManager.GetInstance().ShoworHideMiniChat(tab == ListTab ? listChat : chat, show: true);
        updateBadge();
    }
}
