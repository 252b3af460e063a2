using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// A private message is shown at once, any other when the server sends it back.
public sealed partial class ChatControl
{
    public const int MAX_CHAR = ChatLimits.LongestLine;

    [Wired] public InputField chatInputText = null!;
    [Wired] public Text letterCount = null!;

    /// <summary>
    /// Splits a text such as "@Ann;@Bob;hello" into its addressees and the message. Nothing in the game needs this, since
    /// the player picks a single addressee from a list.
    /// </summary>
    public static ChatPrivateString checkIsPrivateChat(string text)
    {
        List<string> names = [];
        var name = getName(text);
        while (name != "")
        {
            names.Add(name);
            text = getContent(text);
            name = getName(text);
        }

        return new(string.Join(',', names), text);
    }

    /// <summary>The first addressee of a text such as "@Ann;hello", or an empty text if there is none.</summary>
    public static string getName(string text)
    {
        var end = text.IndexOf(';');
        if (!text.StartsWith('@') || end < 0) return "";

        var name = text[1..end];
        return name.AsSpan().ContainsAny(' ', ',') ? "" : name;
    }

    public static string getContent(string text) => text[(text.IndexOf(';') + 1)..];

    public void OnChangeValueEvent(string text)
    {
        chatInputText.DropEmoji();
        lastTypedAt = Clock.RealTime;
        letterCount.Value = $"{chatInputText.Text.Length}/{MAX_CHAR}";
    }

    /// <summary>Sends the text of the input line. A text that can't be sent stays there.</summary>
    public void OnEndEditEvent()
    {
        var typed = chatInputText.Text;
        if (typed == "" || !RequireReceiver()) return;

        // A private message with a forbidden word is refused. In all other messages the word is masked before they are sent.
        if (curChannelType == ChannelType.PRIVATE && GameUtilTool.hasSensitiveWord(typed))
        {
            showOneBtnPopup(LanguageManager.Get("baohanlejinyongyu"));
            return;
        }

        // The input line drops emoji while the player types. If some got in otherwise, they are removed here, and a text of
        // nothing else is sent as a blank.
        var plain = GlobalManager.ReplaceEmoji(typed);
        if (plain == "") plain = " ";
        if (plain.Length > MAX_CHAR) plain = plain[..MAX_CHAR];
        chatInputText.Text = "";
        sendMsgAfterCheck(plain);
    }

    /// <summary>Sends a typed text, a stamp or a phrase to those who read the open tab.</summary>
    public void sendMsgAfterCheck(string text)
    {
        if (!checkLengthLimit(text) || !RequireReceiver()) return;

        var decent = GameUtilTool.clearSensitiveWord(text);
        switch (curChannelType)
        {
            case ChannelType.OFFICIAL: sendOfficialMessage(decent); break;
            case ChannelType.ALL: sendCommonMessageToServer(decent); break;
            case ChannelType.SOCIETY: sendGuildMessage(decent); break;
            default: SendToTarget(decent); break;
        }
    }

    /// <summary>
    /// Whether a text is short enough to be sent. If it isn't, the player is told so, and the input line gets as much as can be
    /// sent.
    /// </summary>
    public bool checkLengthLimit(string text)
    {
        if (text.Length <= MAX_CHAR) return true;
        chatInputText.Text = text[..MAX_CHAR];
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("zuiduoshuru@gezifu").Replace("@", $"{MAX_CHAR}"));
        return false;
    }

    public void sendCommonMessageToServer(string text)
    {
        SendLine<ChatSendMessageApi>(text, request => request.Request(text));
        ChatSendToMainSever();
    }

    /// <param name="isEachOther">1 if the player and the addressee are friends of each other, otherwise 0.</param>
    public void sendPrivateMessageToServer(string text, string names, int isEachOther)
    {
        SendLine<ChatSendPrivateMessageApi>(text, request => request.Request(text, names, isEachOther));
        ChatSendToMainSever();
    }

    // Missions don't count messages to the guild. So this doesn't call ChatSendToMainSever.
    public void sendGuildMessage(string text)
    {
        if (DataManage.Player.societyId > 0) SendLine<ChatGuildApi>(text, request => request.Request(text, GainNotice.LineType));
    }

    public void sendOfficialMessage(string text)
    {
        if (!DataManage.Player.IsOfficial) return;
        var where = inputPlace;

        // Only this kind of message gets a reply. So the server can also refuse it.
        this.Ask<ChatSendOfficialMessageApi>(request => request.Request(text)).Refused(() => Store.ReturnUnsent(where, text));
    }

    public void sendOfficalCallBack()
    {
        if (curChannelType == ChannelType.OFFICIAL) changeType();
    }

    /// <summary>Tells the missions that the player has chatted.</summary>
    public void ChatSendToMainSever() => this.Ask<ChatSendToMainSeverApi>(request => request.Request());

    public void addMsgToLocal(
        string content, string targetName, TargetMessageType type, int senderId, string senderName, int targetId)
    {
        var line = new ChatItemInfo
        {
            targetMsgType = type, content = content, creatTime = GlobalManager.GetInstance().NowTotaMilillisecond,
        };
        if (type == TargetMessageType.PRIVATE)
        {
            line.senderID = senderId;
            line.playerName = senderName;
            line.targetPlayerNames = [targetName];
            line.targetPlayerIds = [targetId];
        }

        Store.addChatInfo(line);
        Store.curChatInfo = line;
        chatDisplay.checkIsNewMsgAdded();
    }

    public void AddTextToChatInput(string text)
    {
        if (chatInputText.Text.Length + text.Length <= MAX_CHAR) chatInputText.Text += text;
    }

    public void StampClick(StampInfo stamp) => AddTextToChatInput(stamp.sign);

    private void OnSendClick()
    {
        UiSound.Tap();
        OnEndEditEvent();

        // After a sent message the player can type the next one at once. A text that couldn't be sent is still there, and a box
        // may tell why.
        if (chatInputText.Text == "") chatInputText.Focus();
    }

    private void SendLine<T>(string text, Action<T> fill) where T : NoReturnSendServiceAPI, new()
    {
        var where = inputPlace;
        this.Ask(fill).Undelivered += () => Store.ReturnUnsent(where, text);
    }

    // Whether a message can reach somebody on this tab. If not, the player is told why.
    private bool RequireReceiver()
    {
        // On these two tabs, messages don't go over the chat connection, so it isn't needed.
        if (curChannelType is ChannelType.OFFICIAL or ChannelType.SOCIETY) return true;

        var lacksAddressee = curChannelType == ChannelType.PRIVATE && AddresseeNamed(TargetName) is null;
        if (lacksAddressee)
        {
            showOneBtnPopup(LanguageManager.Get(TargetName == "" ? "qingxuanzehaoyou" : "profileOnlyFriends"));
            return false;
        }

        return RequireConnection();
    }
}
