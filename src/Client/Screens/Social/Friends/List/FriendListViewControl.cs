namespace Yorunami.Client;

/// <summary>The friends, each behind a window, from the one who was here last.</summary>
public sealed class FriendListViewControl : FriendPage
{
    [Wired] public GameScrollRect itemCont = null!;
    [Wired] public GameButton btnRemoveSwitch = null!, btnPraiseAll = null!;
    [Wired] public SceneObject imgEmpty = null!;

    private bool isRemoving;

    /// <summary>In the order shown.</summary>
    public List<FriendListItemControl> itemsList => [.. itemCont.dataList.Select(ItemOf)];

    private static bool hasPriseEnable => Friends.friendInfoList_myFriend.Exists(friend => friend.canZan);

    public override void addEvents(GameView screen)
    {
        screen.Listen(EngineEventType.FRIEND_LIST_UPDATE, UpdateItems);
        screen.Listen(EngineEventType.FRIEND_PRAISE, UpdatePraiseBtn);
        isRemoving = false;
    }

    public override void OnChosen()
    {
        UpdateItems();
        Friends.Send_RequestFriendList();
    }

    public void onBtnPraiseClick(FriendListItemControl item)
    {
        if (item.friendInfo.canZan) Friends.Send_Praise(item.friendInfo.playerID);
        else ShowCommonMegBoxPraisePrompt(item);
    }

    public void onItemBtnRemoveClick(FriendListItemControl item) => CheckRemoveCount(item);

    public void CheckRemoveCount(FriendListItemControl item)
    {
        if (FriendRemovals.AreUsedUp) MessageBoxManage.Tell("bunengsanhaoyoule");
        else ShowCommonMegBox(item.friendInfo);
    }

    private static FriendListItemControl ItemOf(SceneObject item) => item.Get<FriendListItemControl>()!;

    private static void ShowCommonMegBoxPraisePrompt(FriendListItemControl item) =>
        MessageBoxManage.ShowOneBtnPopup($"{Math.Ceiling(item.lastPraiseSeconds / 3600)}時間前");

    private static void ShowCommonMegBox(FriendInfo friend) => new MessageBoxData
    {
        msg = LanguageManager.Get("yaojianghaoyoujiechuma"),
        inset = FriendInQuestion.Of(friend),
        isDanger = true,
        enterLabel = LanguageManager.Get("shi"),
        cancelLabel = LanguageManager.Get("bushi"),
        enterCallBack = () => Friends.Send_DeleteFriend(friend.playerID, FriendRemovals.Note),
    }.Show();

    // Every window is filled and placed anew, but one that stays is not made again: its figure would blink at each like.
    private void UpdateItems()
    {
        if (!Owner.ActiveSelf) return;
        List<FriendInfo> friends = [.. Friends.friendInfoList_myFriend];
        friends.Sort(FriendManager.sortByLoginTime);
        RemoveRedundantItemsByData();
        AddNewItemsByData(friends);
        itemCont.Sort((a, b) => friends.IndexOf(ItemOf(a).friendInfo) - friends.IndexOf(ItemOf(b).friendInfo));
        itemCont.AddItemCompleteEvent();
        imgEmpty.SetActive(friends.Count == 0);
        btnRemoveSwitch.AllowIf(friends.Count > 0, LanguageManager.Get("friendsNone"));
        HideItemRemoveBtn(isRemoving && friends.Count > 0);
    }

    private void RemoveRedundantItemsByData()
    {
        foreach (var item in itemsList)
        {
            if (Friends.getFriendById(item.friendInfo.playerID) is { } friend) item.setInfo(friend);
            else removeItem(item);
        }
    }

    private void removeItem(FriendListItemControl item) => itemCont.Remove(item.Transform);

    private void AddNewItemsByData(List<FriendInfo> friends)
    {
        var shown = itemsList.Select(item => item.friendInfo.playerID);
        foreach (var friend in friends.ExceptBy(shown, friend => friend.playerID)) AddItem(friend);
    }

    private void AddItem(FriendInfo friend)
    {
        var item = ResoucesManage.LoadPrefab<FriendListItemControl>(PrefabPaths.FRIEND_LIST_ITEM_PATH, itemCont.contentBackup)!;
        item.setInfo(friend);
        item.btnPraise.Clicked.Add(() => onBtnPraiseClick(item));
        item.btnRemove.Clicked.Add(() => onItemBtnRemoveClick(item));
        itemCont.Add(item.Transform);
    }

    private void HideItemRemoveBtn(bool removing)
    {
        isRemoving = removing;
        btnRemoveSwitch.Text = LanguageManager.Get(removing ? "friendsTidied" : "friendsTidy");
        itemsList.ForEach(item => item.hideRemoveBtn(removing));
        UpdatePraiseBtn();
    }

    private void UpdatePraiseBtn() => btnPraiseAll.AllowIf(
        hasPriseEnable && !isRemoving,
        LanguageManager.Get(isRemoving ? "friendsTidying" : imgEmpty.ActiveSelf ? "friendsNone" : "friend1"));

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
