namespace Yorunami.Client;

/// <summary>Picks whom private messages go to: the friends, and before them townspeople who have written.</summary>
public sealed class ChatFriendListControl : PopupView
{
    [Wired] public SceneObject itemsArea = null!;

    /// <summary>Runs when the list closes, whether a friend was picked or not.</summary>
    public Action? callBackFun { get; set; }

    /// <summary>The rows in and around sight.</summary>
    public List<ChatFriendItemControl> listChatFriend => [.. Rows.Shown];

    private RowList<Addressee, ChatFriendItemControl> Rows =>
        field ??= new(itemsArea, AddRow, person => person.Id, (row, person) => person.ShowOn(row));

    private static List<Addressee> People
    {
        get
        {
            List<FriendInfo> friends = [.. FriendManager.Instance.friendInfoList_myFriend];
            friends.Sort(FriendManager.sortByLoginTime);
            return
            [
                .. DataManage.GetInstance().chatData.LettersOfStrangers
                    .Select(letter => new Addressee(letter.senderID, row => row.ShowWriter(letter))),
                .. friends.Select(friend => new Addressee(friend.playerID, row => row.setInfo(friend))),
            ];
        }
    }

    public void initList()
    {
        var people = People;
        Rows.Show(people, from: people.FirstOrDefault()?.Id);
    }

    public void OnBtnColseClick()
    {
        if (IsClosed) return;
        cancelSound = false;
        UiSound.Tap();
        callBackFun?.Invoke();
        Close();
    }

    protected override void OnOpening() => Listen(EngineEventType.FRIEND_LIST_UPDATE, () => Rows.Show(People));

    private ChatFriendItemControl AddRow(SceneObject list)
    {
        var row = ResoucesManage.LoadPrefab<ChatFriendItemControl>(PrefabPaths.CHAT_FRIEND_ITEM_PATH, list)!;
        row.closeCallBack = OnBtnColseClick;
        return row;
    }

    private sealed record Addressee(int Id, Action<ChatFriendItemControl> ShowOn);
}
