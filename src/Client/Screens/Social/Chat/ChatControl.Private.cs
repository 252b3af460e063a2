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
        TurnInput();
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

    /// <summary>The one who can be written to by that name: a friend, or a townsperson who has written.</summary>
    private static int? AddresseeNamed(string name) =>
        FriendManager.Instance.getFriendByName(name)?.playerID ?? Store.LetterFrom(name)?.senderID;

    private void SendToTarget(string text)
    {
        if (AddresseeNamed(TargetName) is not { } addressee) return;
        var (player, name) = (DataManage.Player, TargetName);
        sendPrivateMessageToServer(text, name, FriendManager.Instance.getFriendById(addressee)?.isEachOther ?? 0);
        addMsgToLocal(text, name, TargetMessageType.PRIVATE, player.playerId, player.name, addressee);
        checkAutoRequest(name);
    }

    private void ShowFriendButton(bool isShown)
    {
        btnShowFriendList.SetActive(isShown);
        var taken = isShown ? btnShowFriendList.Transform.Width + GapBesideInput : 0;
        chatInputText.Transform.OffsetMin = inputLeft + Vector2.UnitX * taken;
    }
}
