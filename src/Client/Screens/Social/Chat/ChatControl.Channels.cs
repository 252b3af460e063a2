using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

// The four tabs of the chat window, and the notices above its list.
public sealed partial class ChatControl
{
    private const float PrivateTabDelay = 0.1f;

    [Wired] public TabBar tabs = null!;
    [Wired] public Text textSystem = null!, emptyHint = null!;
    [Wired] public SceneObject btnSociety = null!, btnRefresh = null!, btnChannel = null!;

    /// <summary>The input line, and the panel of stamps or phrases. They are hidden where the player may only read.</summary>
    [Wired] public SceneObject InputRelevant = null!;

    [Wired] public Transform listBackground = null!;

    /// <summary>An invisible area. On tabs without an input line, the background of the list gets its size.</summary>
    [Wired] public Transform bgInputDisable = null!;

    private ChannelType curChannelType;

    private Vector2 backgroundSizeAboveInput, listCornerWithoutNotices;

    private bool hasLostOpenGuildTab;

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

    public static void OpenGuildChat() => OpenWindow()?.SelectTab(ChannelType.SOCIETY, isSilent: true);

    public void onBtnSystemClick(bool back = false) => SelectTab(ChannelType.OFFICIAL, isSilent: back);

    public void onBtnAllClick(bool back = false) => SelectTab(ChannelType.ALL, isSilent: back);

    public void onBtnSocietyClick(bool back = false) => SelectTab(ChannelType.SOCIETY, isSilent: back);

    public void onBtnPrivateClick(bool back = false) => SelectTab(ChannelType.PRIVATE, isSilent: back);

    /// <summary>Marks the current tab again if the tapped one, which the bar has already marked, can't be opened.</summary>
    public void backBtnSelect()
    {
        // The current tab may have been closed meanwhile, because the player has lost their guild or their last friend.
        var isStillOpen = WhyClosed(curChannelType) is null;
        SelectTab(isStillOpen ? curChannelType : ChannelType.ALL, isSilent: true);
    }

    /// <summary>Opens the private tab a moment later, for a window that is just opening with another tab.</summary>
    public void changeToPrivate() => Delay(() => instance?.onBtnPrivateClick(), PrivateTabDelay);

    public void Refresh()
    {
        updateGraphic();
        changeType();
    }

    /// <summary>Lays the window out for the current tab, and fills the list.</summary>
    public void changeType()
    {
        SwapDraft();
        var mayWrite = curChannelType != ChannelType.OFFICIAL || DataManage.Player.IsOfficial;
        tabs.Select((int)curChannelType);
        btnRefresh.SetActive(curChannelType == ChannelType.OFFICIAL);
        btnChannel.SetActive(curChannelType == ChannelType.ALL);
        InputRelevant.SetActive(mayWrite);
        ShowFriendButton(curChannelType == ChannelType.PRIVATE);
        listBackground.Size = mayWrite ? backgroundSizeAboveInput : bgInputDisable.Size;

        updatePublicMessage();
        textSystem.Transform.Height = textSystem.Value == "" ? 0 : textSystem.PreferredHeight;
        textSystem.Owner.SetActive(textSystem.Value != "");

        chatDisplay.Transform.OffsetMax = listCornerWithoutNotices - Vector2.UnitY * textSystem.Transform.Height;
        emptyHint.Value = EmptyHintOf(curChannelType);
        chatDisplay.changeChannelType();
    }

    public void updatePublicMessage() => textSystem.Value = NoticeText();

    /// <summary>Lays the tab out anew if the notices above its list have changed.</summary>
    public void OfficialListBack()
    {
        if (!IsClosed && NoticeText() != textSystem.Value) changeType();
    }

    public void updateTextSystem() => OfficialListBack();

    public void updateGraphic()
    {
        foreach (var channel in Enum.GetValues<ChannelType>()) setGraphicNum(channel);
    }

    /// <summary>Shows on a tab how many unread messages it has. If the tab is open, they are marked as read first.</summary>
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
        if (curChannelType == ChannelType.PRIVATE) return "";
        if (curChannelType != ChannelType.SOCIETY) return NoticeLines;

        var mastersWords = GuildManager.instance.mineGuildInfo?.societyMessage.ReplaceLineEndings(" ").Literally();
        var message = $"<{LanguageManager.Get("gonghuixinxi")}>{mastersWords}";
        var color = OnGlass(getColorByTargetChannel(TargetMessageType.SOCIETY_PUBLIC));
        return $"{NoticeLines}\n{message.In(color)}".TrimStart('\n');
    }

    private void RememberLayout()
    {
        backgroundSizeAboveInput = listBackground.Size;
        listCornerWithoutNotices = chatDisplay.Transform.OffsetMax;
        inputCornerWithoutButton = chatInputText.Transform.OffsetMin;
    }

    // The tab itself has already made the sound.
    private void OnTabChosen(int index) => SelectTab((ChannelType)index, isSilent: true);

    private void SelectTab(ChannelType channel, bool isSilent)
    {
        var reason = WhyClosed(channel);
        if (reason is not null)
        {
            showOneBtnPopup(reason);
            backBtnSelect();
            return;
        }

        CurChannelType = channel;
        updateGraphic();
        PlayChoiceSound(isSilent);
    }

    private void LeaveGuildTab()
    {
        if (curChannelType != ChannelType.SOCIETY) return;

        // A player who is just typing to their guild must not go on typing to the public room.
        chatInputText.Unfocus();
        onBtnAllClick();
        hasLostOpenGuildTab = true;
    }

    private void MarkRead(ChannelType channel)
    {
        Store.MarkRead(channel);
        if (channel != ChannelType.PRIVATE) return;

        var newestRead = Store.MarkPrivateLinesRead();
        if (newestRead > 0) this.Ask<ChatPrivateReadApi>(request => request.Request(newestRead));
    }
}
