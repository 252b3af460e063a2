using static Yorunami.Client.ChatType;
using static Yorunami.Client.ChatType.TargetMessageType;

namespace Yorunami.Client;

/// <summary>The list in the chat window, which shows the newest messages of the current tab.</summary>
public sealed class ChatTextDisplay : SingleMono<ChatTextDisplay>
{
    /// <summary>
    /// If the list has more lines than this, the oldest one goes before a new one is added. So there can be one line more.
    /// </summary>
    public const int MAX_CHAT_LINE = 50;

    private readonly TargetMessageType[] OFFICIAL_INCLUDE = [SYSTEM, OFFICIAL_ARTIST, WARNING, NOTICE, OFFICIAL_ARTIST_LOGINED];
    private readonly TargetMessageType[] All_INCLUDE = [SYSTEM, WARNING, NOTICE, ALL, OFFICIAL_ARTIST_LOGINED, LOCALSYSTEM];
    private readonly TargetMessageType[] SOCIETY_INCLUDE = [SYSTEM, WARNING, SOCIETY, SOCIETY_NOTICE];
    private readonly TargetMessageType[] PRIVATE_INCLUDE = [SYSTEM, WARNING, PRIVATE];

    [Wired] public Transform itemsArea = null!;
    [Wired] public ScrollArea Scroll = null!;

    [Wired] public SceneObject emptyNote = null!;

    private bool mustScrollDown;

    /// <summary>The lines of the list, the oldest first.</summary>
    public List<ImageLable> lableList { get; } = [];

    private static ChatData Store => DataManage.GetInstance().chatData;

    private ChatControl Window => field ??= Owner.GetInParents<ChatControl>()!;

    public void addEvents()
    {
        Window.Listen(EngineEventType.CHAT_GET_NEW_MESSAGE, addChatItemFromServer);
        Window.Listen(EngineEventType.CHAT_LOCAL_LINE, line => addSystemMsgTxt((string)line.eventParams!));
    }

    /// <summary>
    /// Shows the newest message, unless it belongs to another tab or its sender is blocked. Such a message stays in
    /// <see cref="ChatData.curChatInfo"/> until the next one replaces it.
    /// </summary>
    public void addChatItemFromServer()
    {
        // Shows on the tabs how many messages are unread.
        Window.updateGraphic();

        if (Store.curChatInfo is not { } message || !IsMessageFitCurChannel(message.targetMsgType)) return;
        if (ChatManager.isNameShelded(message.playerName)) return;
        addText(message);
        Store.curChatInfo = null;

        Window.FlashLamp();
        if (!message.IsOwn) UiSound.Play("_11_Message");
    }

    /// <summary>
    /// Shows the newest message if the tab has such messages. Then forgets it, so that no other view takes it for a new one.
    /// </summary>
    public void checkIsNewMsgAdded()
    {
        addChatItemFromServer();
        Store.curChatInfo = null;
    }

    public bool IsMessageFitCurChannel(TargetMessageType kind)
    {
        var included = Window.CurChannelType switch
        {
            ChannelType.OFFICIAL => OFFICIAL_INCLUDE,
            ChannelType.ALL => All_INCLUDE,
            ChannelType.SOCIETY => SOCIETY_INCLUDE,
            _ => PRIVATE_INCLUDE,
        };
        return Array.IndexOf(included, kind) >= 0;
    }

    public void addText(ChatItemInfo message)
    {
        if (lableList.Count > MAX_CHAT_LINE)
        {
            lableList[0].Owner.Destroy();
            lableList.RemoveAt(0);
        }

        lableList.Add(ImageLable.Show(message, itemsArea, isMiniChat: false));
        emptyNote.SetActive(lableList.TrueForAll(static line => line.chatinfo.targetMsgType == LOCALSYSTEM));
        mustScrollDown = true;
    }

    /// <summary>
    /// Shows a line that only this player sees, on any tab. The same text isn't repeated directly after itself.
    /// </summary>
    public void addSystemMsgTxt(string text)
    {
        var last = lableList.LastOrDefault()?.chatinfo;
        if (last?.targetMsgType == LOCALSYSTEM && last.content == text) return;

        var player = DataManage.Player;
        var line = new ChatItemInfo
        {
            senderID = player.playerId, playerName = player.name, targetMsgType = LOCALSYSTEM, content = text,
        };
        Store.addChatInfo(line);
        addText(line);
    }

    public void clear()
    {
        lableList.ForEach(line => line.Owner.Destroy());
        lableList.Clear();
        emptyNote.SetActive(true);
    }

    public void showTextByChannelType()
    {
        // On the official tab, the messages about accounts that have come online stand before all others, whatever their times.
        var source = Window.CurChannelType switch
        {
            ChannelType.OFFICIAL => Store.ChatOfficialLoginList.Concat(Store.ChatOfficialList),
            ChannelType.SOCIETY => Store.SocietyList,
            _ => Store.ChatNormalList,
        };
        foreach (var message in source.Where(line => IsMessageFitCurChannel(line.targetMsgType)).TakeLast(MAX_CHAT_LINE + 1))
            addText(message);
    }

    public void changeChannelType()
    {
        clear();
        showTextByChannelType();
    }

    public void updateHeight() => itemsArea.Owner.LayoutNow();

    protected override void OnLateFrame()
    {
        // The list scrolls once for all new lines of a frame, before they are drawn.
        if (!mustScrollDown) return;
        mustScrollDown = false;
        updateHeight();
        Scroll.ScrollToBottom();
    }
}
