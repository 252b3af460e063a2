namespace Yorunami.Client;

/// <summary>The tab with the search for players by name or id. Below the search are players whom the server recommends.</summary>
public sealed class FriendAddViewControl : FriendPage
{
    [Wired] public InputField textInput = null!;
    [Wired] public FriendRows searchedArea = null!, recommendArea = null!;
    [Wired] public ScrollArea list = null!;

    /// <summary>
    /// Two notes in the place of the found players: nothing has been searched for yet, or nobody was found. While
    /// <see cref="searchedArea"/> has rows, <see cref="FriendRows.ShowCount"/> hides both notes.
    /// </summary>
    [Wired] public SceneObject notSearched = null!, notFound = null!;

    // Whether the last search was for a text.
    private bool searchClicked;

    public List<FriendAddItemControl> searchedItemsList => searchedArea.Items;

    public List<FriendAddItemControl> recommendItemsList => recommendArea.Items;

    public override void addEvents(GameView screen)
    {
        screen.Listen(EngineEventType.FRIEND_RECOMMEND_LIST_UPDATE, UpdataRecommendItems);
        screen.Listen(EngineEventType.FRIEND_SEARCHED_LIST_UPDATE, UpdataSearchedItems);
        screen.Listen(EngineEventType.FRIEND_MY_APPLY_LIST_UPDATE, initItems);
        screen.Listen(EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE, initItems);
        screen.Listen(EngineEventType.FRIEND_LIST_UPDATE, initItems);
        screen.Listen(EngineEventType.FRIEND_APPLY_FRIEND, refresh);
    }

    public override void OnChosen()
    {
        // Without a text nobody is found, but the reply recommends some players.
        Search("", isRefresh: false);
        initItems();
    }

    public static void onBtnCheckClick(FriendAddItemControl item) =>
        Friends.showMegBoxFriendInfo(item.friendInfo, isShowApplyButton: true, isAgree: false);

    private void initItems()
    {
        UpdataSearchedItems();
        UpdataRecommendItems();
    }

    private void UpdataSearchedItems()
    {
        if (!Owner.ActiveSelf) return;
        notFound.SetActive(searchClicked);
        notSearched.SetActive(!searchClicked);
        AddNewSearchedItemsByData();
        RemoveRedundantSearchedItemsByData();
        searchedArea.ShowCount();
        searchedItemsList.ForEach(item => item.ShowWhetherToApply());
    }

    private void UpdataRecommendItems()
    {
        if (!Owner.ActiveSelf) return;
        AddNewRecommendItemsByData();
        RemoveRedundantRecommendItemsByData();
        recommendArea.ShowCount();
        recommendItemsList.ForEach(item => item.ShowWhetherToApply());
    }

    private void AddNewSearchedItemsByData() =>
        searchedArea.PlayersWithoutRow(Friends.friendInfoList_Searched).ForEach(AddSearchedItem);

    private void RemoveRedundantSearchedItemsByData() =>
        searchedArea.RowsWithoutPlayer(Friends.friendInfoList_Searched).ForEach(removeSearchedItem);

    private void AddSearchedItem(FriendInfo player) => searchedArea.Add(player).btnApply.Owner.SetActive(true);

    private void removeSearchedItem(FriendAddItemControl item) => searchedArea.Remove(item);

    private void AddNewRecommendItemsByData() =>
        recommendArea.PlayersWithoutRow(Friends.friendInfoList_Recommend).ForEach(AddRecommendItem);

    private void RemoveRedundantRecommendItemsByData() =>
        recommendArea.RowsWithoutPlayer(Friends.friendInfoList_Recommend).ForEach(removeRecommendItem);

    private void AddRecommendItem(FriendInfo player) => recommendArea.Add(player).btnApply.Owner.SetActive(true);

    private void removeRecommendItem(FriendAddItemControl item) => recommendArea.Remove(item);

    private void OnChangeValueEvent() => textInput.DropEmoji();

    private void OkBtnClick() => SearchByTap(isRefresh: false);

    private void refreshBtnClick() => SearchByTap(isRefresh: true);

    // Called when the player has asked somebody to be friends. The server then leaves the other players in the lists, so that the
    // player can ask them too.
    private void refresh()
    {
        if (Owner.ActiveSelf) Search(textInput.Text, isRefresh: true);
    }

    private void SearchByTap(bool isRefresh)
    {
        Search(textInput.Text, isRefresh);
        list.ScrollToTop();
        UiSound.Tap();
    }

    private void Search(string text, bool isRefresh)
    {
        searchClicked = !string.IsNullOrWhiteSpace(text);
        Friends.Send_SearchFriend(text, isRefresh);
    }
}
