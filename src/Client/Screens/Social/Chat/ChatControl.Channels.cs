using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// The four tabs, their badges, and the notices above the list.
public sealed partial class ChatControl
{
    private const float PrivateTabDelay = 0.1f;

    [Wired] public TabBar tabs = null!;
    [Wired] public Text textSystem = null!, emptyHint = null!;
    [Wired] public SceneObject btnSociety = null!, btnRefresh = null!, btnChannel = null!;

    /// <summary>All that the player writes with: the input line and the sheet of stamps or phrases.</summary>
    [Wired] public SceneObject InputRelevant = null!;

    /// <summary>The glass behind notices and list, and what it covers where the player may only read.</summary>
    [Wired] public Transform board = null!, bgInputDisable = null!;

    private ChannelType curChannelType;
    private Vector2 boardSize, listTop;
    private bool hasLostGuild;

    public ChannelType CurChannelType
    {
        get => curChannelType;
        set
        {
            curChannelType = value;
            changeType();
        }
    }

    private static string NoticeLines =>
        string.Join('\n', Store.SystemNotification.Select(notice => $"<{LanguageManager.Get("tongzhi")}> {notice}"));

    /// <summary>Opens the window, if need be, on its guild tab.</summary>
    public static void OpenGuildChat() => OpenWindow()?.onBtnSocietyClick(back: true);

    public void onBtnSystemClick(bool back = false) => SelectTab(ChannelType.OFFICIAL, back);

    public void onBtnAllClick(bool back = false) => SelectTab(ChannelType.ALL, back);

    public void onBtnSocietyClick(bool back = false) => SelectTab(ChannelType.SOCIETY, back);

    public void onBtnPrivateClick(bool back = false) => SelectTab(ChannelType.PRIVATE, back);

    /// <summary>After a refused switch. The current tab may have lost its guild or its last friend as well.</summary>
    public void backBtnSelect() => SelectTab(WhyClosed(curChannelType) is null ? curChannelType : ChannelType.ALL, back: true);

    public void changeToPrivate() => Delay(() => instance?.onBtnPrivateClick(), PrivateTabDelay);

    /// <summary>Shows the store anew, which a reply has changed.</summary>
    public void Refresh()
    {
        updateGraphic();
        changeType();
    }

    /// <summary>Lays the window out for the current tab, and fills the list.</summary>
    public void changeType()
    {
        TurnInput();
        var mayWrite = curChannelType != ChannelType.OFFICIAL || DataManage.Player.IsOfficial;
        tabs.Select((int)curChannelType);
        btnRefresh.SetActive(curChannelType == ChannelType.OFFICIAL);
        btnChannel.SetActive(curChannelType == ChannelType.ALL);
        InputRelevant.SetActive(mayWrite);
        ShowFriendButton(curChannelType == ChannelType.PRIVATE);
        board.Size = mayWrite ? boardSize : bgInputDisable.Size;

        updatePublicMessage();
        textSystem.Transform.Height = textSystem.Value == "" ? 0 : textSystem.PreferredHeight;
        textSystem.Owner.SetActive(textSystem.Value != "");
        chatDisplay.Transform.OffsetMax = listTop - Vector2.UnitY * textSystem.Transform.Height;
        emptyHint.Value = EmptyHintOf(curChannelType);
        chatDisplay.changeChannelType();
    }

    public void updatePublicMessage() => textSystem.Value = NoticeText();

    public void OfficialListBack()
    {
        if (!IsClosed && NoticeText() != textSystem.Value) changeType();
    }

    public void updateTextSystem() => OfficialListBack();

    public void updateGraphic()
    {
        foreach (var channel in Enum.GetValues<ChannelType>()) setGraphicNum(channel);
    }

    public void setGraphicNum(ChannelType channel)
    {
        if (channel == curChannelType) MarkRead(channel);
        tabs.SetBadge((int)channel, Store.UnreadIn(channel));
    }

    private static string? WhyClosed(ChannelType channel) => channel switch
    {
        ChannelType.SOCIETY when DataManage.Player.societyId < 1 => LanguageManager.Get("meiyoujiarugonghui"),
        ChannelType.PRIVATE when FriendManager.Instance.friendInfoList_myFriend is [] && !Store.PrivateLines.Any() =>
            "フレンドがいません。",
        _ => null,
    };

    private static string EmptyHintOf(ChannelType channel) => channel switch
    {
        ChannelType.OFFICIAL => LanguageManager.Get("chatEmptyOfficial"),
        ChannelType.SOCIETY => LanguageManager.Get("guildChatSilent"),
        ChannelType.PRIVATE => LanguageManager.Get("chatEmptyPrivate"),
        _ => LanguageManager.Get("chatEmptyTalk"),
    };

    private string NoticeText()
    {
        if (curChannelType != ChannelType.SOCIETY) return curChannelType == ChannelType.PRIVATE ? "" : NoticeLines;
        var words = GuildManager.instance.mineGuildInfo?.societyMessage.ReplaceLineEndings(" ").Literally();
        var message = $"<{LanguageManager.Get("gonghuixinxi")}>{words}";
        return $"{NoticeLines}\n{message.In(OnGlass(getColorByTargetChannel(TargetMessageType.SOCIETY_PUBLIC)))}".TrimStart('\n');
    }

    private void RememberLayout() => (boardSize, listTop, inputLeft) =
        (board.Size, chatDisplay.Transform.OffsetMax, chatInputText.Transform.OffsetMin);

    // The tab has sounded by itself.
    private void OnTabChosen(int index) => SelectTab((ChannelType)index, back: true);

    private void SelectTab(ChannelType channel, bool back)
    {
        if (WhyClosed(channel) is { } reason)
        {
            showOneBtnPopup(reason);
            backBtnSelect();
            return;
        }

        CurChannelType = channel;
        updateGraphic();
        PlayChoiceSound(isSilent: back);
    }

    // Whoever is typing must not go on in the room.
    private void LeaveGuildTab()
    {
        if (curChannelType != ChannelType.SOCIETY) return;
        chatInputText.Unfocus();
        onBtnAllClick();
        hasLostGuild = true;
    }

    private void MarkRead(ChannelType channel)
    {
        Store.MarkRead(channel);
        if (channel == ChannelType.PRIVATE && Store.ReadPrivateLines() is > 0 and var newest)
            this.Ask<ChatPrivateReadApi>(request => request.Request(newest));
    }
}
