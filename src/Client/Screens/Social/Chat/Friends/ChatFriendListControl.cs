namespace Yorunami.Client;

/// <summary>Picks whom private messages go to: those who have written, and the friends.</summary>
public sealed class ChatFriendListControl : PopupView
{
    [Wired] public SceneObject itemsArea = null!;
    [Wired] public ScrollArea scroll = null!;

    /// <summary>Runs when the list closes, whether a friend was picked or not.</summary>
    public Action? callBackFun { get; set; }

    public List<ChatFriendItemControl> listChatFriend { get; } = [];

    public void initList()
    {
        clearListItems();
        foreach (var letter in DataManage.GetInstance().chatData.LettersOfStrangers) AddRow().ShowWriter(letter);
        List<FriendInfo> friends = [.. FriendManager.Instance.friendInfoList_myFriend];
        friends.Sort(FriendManager.sortByLoginTime);
        friends.ForEach(addItem);
        scroll.ScrollTo(Axis.Vertical, 1);
    }

    public void clearListItems()
    {
        listChatFriend.ForEach(row => row.Owner.Destroy());
        listChatFriend.Clear();
    }

    public void addItem(FriendInfo friend) => AddRow().setInfo(friend);

    public void OnBtnColseClick()
    {
        if (IsClosed) return;
        cancelSound = false;
        UiSound.Tap();
        callBackFun?.Invoke();
        Close();
    }

    protected override void OnBackKey() => OnBtnColseClick();

    private ChatFriendItemControl AddRow()
    {
        var row = ResoucesManage.LoadPrefab<ChatFriendItemControl>(PrefabPaths.CHAT_FRIEND_ITEM_PATH, itemsArea)!;
        row.closeCallBack = OnBtnColseClick;
        listChatFriend.Add(row);
        return row;
    }
}
