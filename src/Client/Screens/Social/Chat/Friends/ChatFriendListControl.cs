namespace Yorunami.Client;

/// <summary>
/// The popup in which the player picks the addressee of private messages. Strangers who have written come first, then the
/// friends.
/// </summary>
public sealed class ChatFriendListControl : PopupView
{
    [Wired] public SceneObject itemsArea = null!;

    /// <summary>Runs when the list closes, whether a friend was picked or not.</summary>
    public Action? callBackFun { get; set; }

    /// <summary>The rows that exist: those in sight and near it.</summary>
    public List<ChatFriendItemControl> listChatFriend => [.. Rows.Shown];

    private RowList<Addressee, ChatFriendItemControl> Rows =>
        field ??= new(itemsArea, AddRow, person => person.Id, (row, person) => person.ShowOn(row));

    private static List<Addressee> People
    {
        get
        {
            var people = new List<Addressee>();
            foreach (var letter in DataManage.GetInstance().chatData.LettersOfStrangers)
                people.Add(new(letter.senderID, row => row.ShowWriter(letter)));

            List<FriendInfo> friends = [.. FriendManager.Instance.friendInfoList_myFriend];
            friends.Sort(FriendManager.sortByLoginTime);
            foreach (var friend in friends) people.Add(new(friend.playerID, row => row.setInfo(friend)));
            return people;
        }
    }

    /// <summary>Fills the list, and scrolls to its top.</summary>
    public void initList()
    {
        var people = People;
        Rows.Show(people, from: people.FirstOrDefault()?.Id);
    }

    public void OnBtnColseClick()
    {
        if (IsClosed) return;

        // Instead of the sound for cancelling, which Close would play, the tap has its own.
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
