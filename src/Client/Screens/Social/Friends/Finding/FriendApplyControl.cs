/*
 * Keeps two groups of rows in step with the lists of sent and received applications in
 * FriendManager. Choosing the tab requests fresh lists and meanwhile draws those already held.
 * When the reply replaces a list, its setter posts an event, and the matching update method adds
 * the missing rows, removes the outdated ones and then refreshes the count. The rows handle their
 * own taps, so this class only decides which buttons they show.
 */
namespace Yorunami.Client;

/// <summary>The tab with the applications that the player has received, and those that the player has sent.</summary>
public sealed class FriendApplyControl : FriendPage
{
    // Only the opening tag. The closing tag is in the texts of the language table.
    private const string NumberColour = "<color=#FEE700FF>";

    /// <summary>
    /// Used only in the texts of OnCreated, so a change here alters the words and no limit.
    /// </summary>
    private const string MostApplications = "50", DaysKept = "7";

    [Wired] public Text textMaxApply = null!, textMaxDay = null!;

    /// <summary>What the figure beside the lists says.</summary>
    [Wired] public Text words = null!;

    [Wired] public FriendRows myApplyArea = null!, receivedApplyArea = null!;

    public List<FriendAddItemControl> myApplyItemsList => myApplyArea.Items;

    public List<FriendAddItemControl> receivedApplyItemsList => receivedApplyArea.Items;

    public override void addEvents(GameView screen)
    {
        screen.Listen(EngineEventType.FRIEND_MY_APPLY_LIST_UPDATE, UpdataMyApply);
        screen.Listen(EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE, UpdataReceivedApply);
    }

    public override void OnChosen()
    {
        Friends.Send_RequestFriendList();
        UpdataMyApply();
        UpdataReceivedApply();
    }

    // A tap on a row calls a method of FriendAddItemControl, and not one of these four.
    public static void onBtnAgreeClick(FriendAddItemControl item) =>
        Friends.showMegBoxFriendInfo(item.friendInfo, isShowApplyButton: false, isAgree: true);

    /// <summary>
    /// With both flags false, the box hides its button and just shows the player.
    /// </summary>
    public static void onBtnCheckClick(FriendAddItemControl item) =>
        Friends.showMegBoxFriendInfo(item.friendInfo, isShowApplyButton: false, isAgree: false);

    public static void onMyApplyItemRemoveClick(FriendAddItemControl item) => AskToRemove(item.OnSureCallBackDeleteMyApply);

    public static void onReceivedApplyItemRemoveClick(FriendAddItemControl item) =>
        AskToRemove(item.OnSureCallBackDeleteReceivedApply);

    protected override void OnCreated()
    {
        // Each "@" in the table text becomes the opening tag followed by the number, here 50. A
        // text without "@" shows no number.
        textMaxApply.Value = LanguageManager.Get("zuidashengqinghaoyou").Replace("@", NumberColour + MostApplications);
        textMaxDay.Value = LanguageManager.Get("zuiduobaocuntianshu").Replace("@", NumberColour + DaysKept);
    }

    private static void AskToRemove(Action remove) =>
        MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("yaojianghaoyoujiechuma"), remove);

    private void UpdataMyApply()
    {
        // A hidden tab skips the work and loses nothing, since FriendManager keeps the list and
        // OnChosen draws it later.
        if (!Owner.ActiveSelf) return;
        // With rows for players 1 and 2 and a new list of 2 and 3, this adds 3, the next step
        // removes 1, and row 2 stays untouched. The count has to come last, or it would include
        // the outdated row.
        AddNewMyApplyItemsByData();
        RemoveRedundantMyApplyItemsByData();
        myApplyArea.ShowCount("friendsApplications");
    }

    private void UpdataReceivedApply()
    {
        if (!Owner.ActiveSelf) return;
        AddNewReceivedApplyItemsByData();
        RemoveRedundantReceivedApplyItemsByData();
        receivedApplyArea.ShowCount("friendsApplications");
        // Counts rows, not list entries, so it must follow both steps above. A player listed twice
        // has one row and counts once.
        var applications = receivedApplyItemsList.Count;
        words.Value = LanguageManager.Get(applications > 0 ? "friendsPostSays" : "friendsNoPostSays", applications);
    }

    private void AddNewMyApplyItemsByData() =>
        myApplyArea.PlayersWithoutRow(Friends.friendInfoList_MyApply).ForEach(AddMyApplyItem);

    private void RemoveRedundantMyApplyItemsByData() =>
        myApplyArea.RowsWithoutPlayer(Friends.friendInfoList_MyApply).ForEach(removeMyApplyItem);

    private void AddMyApplyItem(FriendInfo player) => myApplyArea.Add(player).btnCancelApply.Owner.SetActive(true);

    private void removeMyApplyItem(FriendAddItemControl item) => myApplyArea.Remove(item);

    private void AddNewReceivedApplyItemsByData() =>
        receivedApplyArea.PlayersWithoutRow(Friends.friendInfoList_ReceivedApply).ForEach(AddReceivedApplyItem);

    /// <summary>
    /// RowsWithoutPlayer returns a separate list, so removing rows from Items doesn't disturb the
    /// loop.
    /// </summary>
    private void RemoveRedundantReceivedApplyItemsByData() =>
        receivedApplyArea.RowsWithoutPlayer(Friends.friendInfoList_ReceivedApply).ForEach(removeReceivedApplyItem);

    private void AddReceivedApplyItem(FriendInfo player)
    {
        // The new row has all its buttons hidden, and btnApply stays so here. That is why this tab
        // needs no ShowWhetherToApply.
        var item = receivedApplyArea.Add(player);
        item.btnAgree.Owner.SetActive(true);
        item.btnDisagree.Owner.SetActive(true);
    }

    private void removeReceivedApplyItem(FriendAddItemControl item) => receivedApplyArea.Remove(item);
}
