namespace Yorunami.Client;

/// <summary>The applications that have come, and those that wait for an answer.</summary>
public sealed class FriendApplyControl : FriendPage
{
    private const string NumberColour = "<color=#FEE700FF>";

    [Wired] public Text textMaxApply = null!, textMaxDay = null!, words = null!;
    [Wired] public FriendRows myApplyArea = null!, receivedApplyArea = null!;

    public override void addEvents(GameView screen)
    {
        screen.Listen(EngineEventType.FRIEND_MY_APPLY_LIST_UPDATE, UpdataMyApply);
        screen.Listen(EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE, UpdataReceivedApply);
        screen.Listen(EngineEventType.FRIEND_AGREE_FRIEND, UpdataReceivedApply);
    }

    public override void OnChosen()
    {
        Friends.Send_RequestFriendList();
        UpdataMyApply();
        UpdataReceivedApply();
    }

    public static void onBtnAgreeClick(FriendAddItemControl item) =>
        Friends.showMegBoxFriendInfo(item.friendInfo, isShowApplyButton: false, isAgree: true);

    public static void onBtnCheckClick(FriendAddItemControl item) =>
        Friends.showMegBoxFriendInfo(item.friendInfo, isShowApplyButton: false, isAgree: false);

    public static void onMyApplyItemRemoveClick(FriendAddItemControl item) => AskToRemove(item, Friends.Send_DeleteMyAllpy);

    public static void onReceivedApplyItemRemoveClick(FriendAddItemControl item) => AskToRemove(item, Friends.Send_RefuseApply);

    protected override void OnCreated()
    {
        textMaxApply.Value = LanguageManager.Get("zuidashengqinghaoyou").Replace("@", NumberColour + "50");
        textMaxDay.Value = LanguageManager.Get("zuiduobaocuntianshu").Replace("@", NumberColour + "7");
    }

    private static void AskToRemove(FriendAddItemControl item, Action<int> send) =>
        MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("yaojianghaoyoujiechuma"), () => send(item.friendInfo.playerID));

    private void UpdataMyApply()
    {
        if (Owner.ActiveSelf) myApplyArea.Show(Friends.friendInfoList_MyApply, "friendsApplications");
    }

    private void UpdataReceivedApply()
    {
        if (!Owner.ActiveSelf) return;
        var received = Friends.friendInfoList_ReceivedApply;
        receivedApplyArea.Show(received, "friendsApplications");
        words.Value = LanguageManager.Get(received.Count > 0 ? "friendsPostSays" : "friendsNoPostSays", received.Count);
    }
}
