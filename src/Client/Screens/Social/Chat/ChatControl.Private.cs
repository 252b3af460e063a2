using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

public sealed partial class ChatControl
{
    private const float GapBesideInput = 8;

    [Wired] public SceneObject btnShowFriendList = null!, btnShowFriendListImage = null!;
    [Wired] public Text textFriendName = null!;

    private Vector2 inputCornerWithoutButton;

    /// <summary>The addressee's name with "@" before it. The text is empty while nobody is chosen.</summary>
    public string strTextFriendName { get; private set; } = "";

    private string TargetName => strTextFriendName is ['@', .. var name] ? name : "";

    public static void OpenPrivateChat(string name)
    {
        var wasOpen = ChatManager.isChatPanelOpened;
        var chat = OpenWindow();
        chat?.addNameToPrivate(name);
        chat?.SelectTab(ChannelType.PRIVATE, isSilent: !wasOpen);
    }

    /// <summary>Cuts a text that doesn't fit into its box.</summary>
    public static void setTextInfo(Text text) => GameUtilTool.setTextInfo(text);

    /// <summary>Chooses the addressee of private messages, or none.</summary>
    public void addNameToPrivate(string? name)
    {
        strTextFriendName = string.IsNullOrEmpty(name) ? "" : "@" + name;
        textFriendName.Value = strTextFriendName;
        setTextInfo(textFriendName);
        btnShowFriendListImage.SetActive(strTextFriendName == "");
        SwapDraft();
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

    /// <summary>
    /// Shows the automatic reply of an official account, unless the account has the player as a friend too. Only this client sees
    /// the reply.
    /// </summary>
    public void checkAutoRequest(string name)
    {
        var friends = FriendManager.Instance;
        var friend = friends.getFriendByName(name);
        if (friend is null || friend.isEachOther != 0) return;

        var reply = friends.AutoReplyOf(friend.playerID);
        if (reply == "") return;

        // A message to the player is shown without its addressee, so none is named here.
        addMsgToLocal(reply, targetName: "", TargetMessageType.PRIVATE, friend.playerID, name, targetId: -1);
    }

    // The id of the person with this name to whom the player can write: a friend, or a townsperson who has written to them. Null
    // if there is none.
    private static int? AddresseeNamed(string name) =>
        FriendManager.Instance.getFriendByName(name)?.playerID ?? Store.LetterFrom(name)?.senderID;

    private void ClearPrivateAddressee() => addNameToPrivate("");

    private void SendToTarget(string text)
    {
        var name = TargetName;
        if (AddresseeNamed(name) is not { } addressee) return;

        var isEachOther = FriendManager.Instance.getFriendById(addressee)?.isEachOther ?? 0;
        sendPrivateMessageToServer(text, name, isEachOther);
        var player = DataManage.Player;
        addMsgToLocal(text, name, TargetMessageType.PRIVATE, player.playerId, player.name, addressee);
        checkAutoRequest(name);
    }

    private void ShowFriendButton(bool isShown)
    {
        btnShowFriendList.SetActive(isShown);
        var taken = isShown ? btnShowFriendList.Transform.Width + GapBesideInput : 0;
        chatInputText.Transform.OffsetMin = inputCornerWithoutButton + Vector2.UnitX * taken;
    }
}
