/*
 * Shows the player's friends in the order of FriendManager.sortByLoginTime and lets the player
 * like or remove them. Choosing the tab and FRIEND_LIST_UPDATE both lead to UpdateItems, which
 * hands the sorted friends to Rows and then sets the buttons. Rows uses AddItem to make an item
 * and Fill to give it a friend. While isRemoving is true, items offer removal instead of liking,
 * and liking all friends at once is blocked. Taps only send requests through Friends; nothing here
 * changes the list of friends itself.
 */
namespace Yorunami.Client;

/// <summary>The tab with the list of friends. Each friend is shown in a window of a house.</summary>
public sealed class FriendListViewControl : FriendPage
{
    [Wired] public ScrollArea itemCont = null!;
    [Wired] public GridLayout itemsArea = null!;
    [Wired] public GameButton btnRemoveSwitch = null!, btnPraiseAll = null!;
    [Wired] public SceneObject imgEmpty = null!;

    private bool isRemoving;

    /// <summary>
    /// Created at first use, because it needs the wired itemsArea and this object's own methods.
    /// Entries are told apart by playerID.
    /// </summary>
    public RowList<(int Place, FriendInfo Friend), FriendListItemControl> Rows =>
        field ??= new(itemsArea.Owner, AddItem, entry => entry.Friend.playerID, Fill);

    /// <summary>The items of the friends in sight and near it, in the order of the list. Other friends have no item.</summary>
    public List<FriendListItemControl> itemsList => [.. Rows.Shown];

    private static bool hasPriseEnable => Friends.friendInfoList_myFriend.Exists(friend => friend.canZan);

    public override void addEvents(GameView screen)
    {
        screen.Listen(EngineEventType.FRIEND_LIST_UPDATE, UpdateItems);

        // This method is called whenever the screen opens, and the object may have been in use before.
        isRemoving = false;
    }

    public override void OnChosen()
    {
        // Shows the friends already known, so the player needn't wait for the reply to the request
        // below.
        UpdateItems();
        Friends.Send_RequestFriendList();
    }

    public void onBtnPraiseClick(FriendListItemControl item)
    {
        if (item.friendInfo.canZan) Friends.Send_Praise(item.friendInfo.playerID);
        else ShowCommonMegBoxPraisePrompt(item);
    }

    public void onItemBtnRemoveClick(FriendListItemControl item) => CheckRemoveCount(item);

    /// <summary>Asks whether to remove the friend, or tells the player that they can remove nobody more today.</summary>
    public void CheckRemoveCount(FriendListItemControl item)
    {
        if (FriendRemovals.AreUsedUp) MessageBoxManage.Tell("bunengsanhaoyoule");
        else ShowCommonMegBox(item.friendInfo);
    }

    /// <summary>
    /// Hours are rounded up: 5400 seconds give 1.5 and are shown as 2.
    /// </summary>
    private static void ShowCommonMegBoxPraisePrompt(FriendListItemControl item) =>
        MessageBoxManage.ShowOneBtnPopup($"{Math.Ceiling(item.lastPraiseSeconds / 3600)}時間前");

    /// <summary>
    /// The request is sent only from enterCallBack, and the removal is counted by the request's
    /// callback, so cancelling uses up nothing.
    /// </summary>
    private static void ShowCommonMegBox(FriendInfo friend) => new MessageBoxData
    {
        msg = LanguageManager.Get("yaojianghaoyoujiechuma"),
        inset = FriendInQuestion.Of(friend.Card),
        isDanger = true,
        enterLabel = LanguageManager.Get("shi"),
        cancelLabel = LanguageManager.Get("bushi"),
        enterCallBack = () => Friends.Send_DeleteFriend(friend.playerID, callback: FriendRemovals.CountOneMore),
    }.Show();

    private void UpdateItems()
    {
        // While another tab is shown, updates are skipped. OnChosen catches up later.
        if (!Owner.ActiveSelf) return;
        // Sorting a copy leaves the manager's own list in its order.
        List<FriendInfo> friends = [.. Friends.friendInfoList_myFriend];
        friends.Sort(FriendManager.sortByLoginTime);
        Rows.Show(friends.Index());
        imgEmpty.SetActive(friends.Count == 0);
        btnRemoveSwitch.AllowIf(friends.Count > 0, LanguageManager.Get("friendsNone"));
        // Removing the last friend also ends the removing mode.
        HideItemRemoveBtn(isRemoving && friends.Count > 0);
    }

    private FriendListItemControl AddItem(SceneObject wall)
    {
        var item = ResoucesManage.LoadPrefab<FriendListItemControl>(PrefabPaths.FRIEND_LIST_ITEM_PATH, wall)!;
        // The handlers capture the item, not a friend, so they act on whichever friend it shows
        // when tapped.
        item.btnPraise.Clicked.Add(() => onBtnPraiseClick(item));
        item.btnRemove.Clicked.Add(() => onItemBtnRemoveClick(item));
        return item;
    }

    private void Fill(FriendListItemControl item, (int Place, FriendInfo Friend) entry)
    {
        item.Owner.Name = $"item_{entry.Place}";
        item.setInfo(entry.Friend);
        // Items filled after the mode was switched need the right button too.
        item.hideRemoveBtn(isShown: isRemoving);
    }

    // Shows the buttons that remove friends, or hides them again.
    private void HideItemRemoveBtn(bool removing)
    {
        isRemoving = removing;
        btnRemoveSwitch.Text = LanguageManager.Get(removing ? "friendsTidied" : "friendsTidy");
        foreach (var item in Rows.AllWithSpares) item.hideRemoveBtn(isShown: removing);
        UpdatePraiseBtn();
    }

    private void UpdatePraiseBtn() =>
        btnPraiseAll.AllowIf(hasPriseEnable && !isRemoving, LanguageManager.Get(WhyNotToLikeAll()));

    /// <summary>
    /// The order matters: with no friends, hasPriseEnable is false as well, and the text would
    /// wrongly say that they were already liked.
    /// </summary>
    private string WhyNotToLikeAll()
    {
        if (Friends.friendInfoList_myFriend is []) return "friendsNone";
        return hasPriseEnable ? "friendsTidying" : FriendListItemControl.AlreadyLiked;
    }

    private void GoSearching() => FriendUIControl.instance?.OnBtnFriendAddFriendClick();

    private void onBtnRemoveSwitchClick()
    {
        HideItemRemoveBtn(!isRemoving);
        UiSound.Select();
    }

    private void onBtnPraiseAllClick()
    {
        Friends.Send_PraiseAll();
        UiSound.Select();
    }
}
