using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// From the input to the server. Only private messages are shown at once; the others when the server sends them back.
public sealed partial class ChatControl
{
    public const int MAX_CHAR = ChatLimits.LongestLine;

    [Wired] public InputField chatInputText = null!;
    [Wired] public Text letterCount = null!;

    public static ChatPrivateString checkIsPrivateChat(string text)
    {
        List<string> names = [];
        for (; getName(text) is not "" and var name; text = getContent(text)) names.Add(name);
        return new(string.Join(',', names), text);
    }

    /// <summary>The addressee of a text that begins like "@Ann;".</summary>
    public static string getName(string text) =>
        text.StartsWith('@') && text.IndexOf(';') is > 0 and var end && !text.AsSpan(1, end - 1).ContainsAny(' ', ',')
            ? text[1..end]
            : "";

    public static string getContent(string text) => text[(text.IndexOf(';') + 1)..];

    public void OnChangeValueEvent(string text)
    {
        chatInputText.DropEmoji();
        lastStroke = Clock.RealTime;
        letterCount.Value = $"{chatInputText.Text.Length}/{MAX_CHAR}";
    }

    /// <summary>Sends the input. What can't be sent stays in it.</summary>
    public void OnEndEditEvent()
    {
        var typed = chatInputText.Text;
        if (typed == "" || !MaySend()) return;
        if (curChannelType == ChannelType.PRIVATE && GameUtilTool.hasSensitiveWord(typed))
        {
            showOneBtnPopup(LanguageManager.Get("baohanlejinyongyu"));
            return;
        }

        var plain = GlobalManager.ReplaceEmoji(typed);
        chatInputText.Text = "";
        sendMsgAfterCheck(plain == "" ? " " : plain[..Math.Min(plain.Length, MAX_CHAR)]);
    }

    public void sendMsgAfterCheck(string text)
    {
        if (!checkLengthLimit(text) || !MaySend()) return;
        var decent = GameUtilTool.clearSensitiveWord(text);
        switch (curChannelType)
        {
            case ChannelType.OFFICIAL: sendOfficialMessage(decent); break;
            case ChannelType.ALL: sendCommonMessageToServer(decent); break;
            case ChannelType.SOCIETY: sendGuildMessage(decent); break;
            default: SendToTarget(decent); break;
        }
    }

    public bool checkLengthLimit(string text)
    {
        if (text.Length <= MAX_CHAR) return true;
        chatInputText.Text = text[..MAX_CHAR];
        MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("zuiduoshuru@gezifu").Replace("@", $"{MAX_CHAR}"));
        return false;
    }

    public void sendCommonMessageToServer(string text)
    {
        Say<ChatSendMessageApi>(text, request => request.Request(text));
        ChatSendToMainSever();
    }

    public void sendPrivateMessageToServer(string text, string names, int isEachOther)
    {
        Say<ChatSendPrivateMessageApi>(text, request => request.Request(text, names, isEachOther));
        ChatSendToMainSever();
    }

    public void sendGuildMessage(string text)
    {
        if (DataManage.Player.societyId > 0) Say<ChatGuildApi>(text, request => request.Request(text, GuildNotice.LineType));
    }

    public void sendOfficialMessage(string text)
    {
        if (!DataManage.Player.IsOfficial) return;
        var where = place;
        this.Ask<ChatSendOfficialMessageApi>(request => request.Request(text)).Refused(() => Store.TakeBack(where, text));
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
            (line.senderID, line.playerName) = (senderId, senderName);
            (line.targetPlayerNames, line.targetPlayerIds) = ([targetName], [targetId]);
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

    // Enter taps the button too. The next line can be typed at once, unless a box has something to say.
    private void OnSendClick()
    {
        UiSound.Tap();
        OnEndEditEvent();
        if (chatInputText.Text == "") chatInputText.Focus();
    }

    private void Say<T>(string text, Action<T> fill) where T : NoReturnSendServiceAPI, new()
    {
        var where = place;
        this.Ask(fill).Unheard += () => Store.TakeBack(where, text);
    }

    private bool MaySend()
    {
        if (curChannelType is ChannelType.OFFICIAL or ChannelType.SOCIETY) return true;
        if (curChannelType != ChannelType.PRIVATE || AddresseeNamed(TargetName) is not null) return IsConnected();
        showOneBtnPopup(LanguageManager.Get(TargetName == "" ? "qingxuanzehaoyou" : "profileOnlyFriends"));
        return false;
    }
}
