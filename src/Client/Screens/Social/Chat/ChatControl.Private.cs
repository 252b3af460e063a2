using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// Whom private messages go to.
public sealed partial class ChatControl
{
    private const float GapBesideInput = 8;

    [Wired] public SceneObject btnShowFriendList = null!, btnShowFriendListImage = null!;
    [Wired] public Text textFriendName = null!;

    private Vector2 inputLeft;

    /// <summary>"@" and the name; empty while nobody is chosen.</summary>
    public string strTextFriendName { get; private set; } = "";

    private string TargetName => strTextFriendName is ['@', .. var name] ? name : "";

    /// <summary>Opens the window, if need be, on its private tab with that friend chosen.</summary>
    public static void OpenPrivateChat(string name)
    {
        var wasOpen = ChatManager.isChatPanelOpened;
        var chat = OpenWindow();
        chat?.addNameToPrivate(name);
        chat?.onBtnPrivateClick(back: !wasOpen);
    }

    public static void setTextInfo(Text text) => GameUtilTool.setTextInfo(text);

    public void addNameToPrivate(string? name)
    {
        textFriendName.Value = strTextFriendName = string.IsNullOrEmpty(name) ? "" : "@" + name;
        setTextInfo(textFriendName);
        btnShowFriendListImage.SetActive(strTextFriendName == "");
    }

    public void hidePrivateChat() => ShowFriendButton(false);

    public void onBtnShowFriendListClick()
    {
        InstantiateController.Open<ChatFriendListControl>(PrefabPaths.CHAT_FRIEND_LIST_PATH, list =>
        {
            list.callBackFun = FriendListCallBack;
            list.initList();
        });
        PlayChoiceSound();
    }

    public void FriendListCallBack() => chatInputText.Focus();

    /// <summary>An official account that does not follow back answers at once, on this client alone.</summary>
    public void checkAutoRequest(string name)
    {
        var friends = FriendManager.Instance;
        if (friends.getFriendByName(name) is not { isEachOther: 0 } friend) return;
        if (friends.artistAutoreplyMessage?.Text($"{friend.playerID}", "") is { Length: > 0 } reply)
            addMsgToLocal(reply, "", TargetMessageType.PRIVATE, friend.playerID, name, -1);
    }

    // No push tells of an accepted application, and only a friend can be answered.
    private void AskAboutNewFriend()
    {
        if (Store.curChatInfo is { targetMsgType: TargetMessageType.PRIVATE, senderID: var sender }
            && FriendManager.Instance.getFriendById(sender) is null) requestFriendListApi();
    }

    private void SendToTarget(string text)
    {
        if (FriendManager.Instance.getFriendByName(TargetName) is not { } friend) return;
        var player = DataManage.Player;
        sendPrivateMessageToServer(text, friend.name, friend.isEachOther);
        addMsgToLocal(text, friend.name, TargetMessageType.PRIVATE, player.playerId, player.name, friend.playerID);
        checkAutoRequest(friend.name);
    }

    private void ShowFriendButton(bool isShown)
    {
        btnShowFriendList.SetActive(isShown);
        var taken = isShown ? btnShowFriendList.Transform.Width + GapBesideInput : 0;
        chatInputText.Transform.OffsetMin = inputLeft + Vector2.UnitX * taken;
    }
}
