using static Yorunami.Client.ChatType;
using static Yorunami.Client.ChatType.TargetMessageType;

namespace Yorunami.Client;

/// <summary>The chat window's list: the newest messages of the current tab.</summary>
public sealed class ChatTextDisplay : SingleMono<ChatTextDisplay>
{
    /// <summary>The oldest line goes when there are more than these before one is added.</summary>
    public const int MAX_CHAT_LINE = 50;

    private readonly TargetMessageType[] OFFICIAL_INCLUDE = [SYSTEM, OFFICIAL_ARTIST, WARNING, NOTICE, OFFICIAL_ARTIST_LOGINED];
    private readonly TargetMessageType[] All_INCLUDE = [SYSTEM, WARNING, NOTICE, ALL, OFFICIAL_ARTIST_LOGINED, LOCALSYSTEM];
    private readonly TargetMessageType[] SOCIETY_INCLUDE = [SYSTEM, WARNING, SOCIETY, SOCIETY_NOTICE];
    private readonly TargetMessageType[] PRIVATE_INCLUDE = [SYSTEM, WARNING, PRIVATE];

    [Wired] public Transform itemsArea = null!;
    [Wired] public ScrollArea Scroll = null!;

    /// <summary>Shown while nobody has spoken on the tab.</summary>
    [Wired] public SceneObject emptyNote = null!;

    private bool owesScroll;

    /// <summary>Oldest first.</summary>
    public List<ImageLable> lableList { get; } = [];

    private static ChatData Store => DataManage.GetInstance().chatData;

    private ChatControl Window => field ??= Owner.GetInParents<ChatControl>()!;

    /// <summary>Until the window closes.</summary>
    public void addEvents() => Window.Listen(EngineEventType.CHAT_GET_NEW_MESSAGE, addChatItemFromServer);

    /// <summary>Shows the store's newest message, if it belongs on this tab. The badges count it either way.</summary>
    public void addChatItemFromServer()
    {
        Window.updateGraphic();
        if (Store.curChatInfo is not { } message || !IsMessageFitCurChannel(message.targetMsgType)) return;
        if (ChatManager.isNameShelded(message.playerName)) return;
        addText(message);
        Window.mast.Restart();
        Store.curChatInfo = null;
        if (!message.IsOwn) UiSound.Play("_11_Message");
    }

    public void checkIsNewMsgAdded()
    {
        addChatItemFromServer();
        Store.curChatInfo = null;
    }

    public bool IsMessageFitCurChannel(TargetMessageType kind) => Array.IndexOf(Window.CurChannelType switch
    {
        ChannelType.OFFICIAL => OFFICIAL_INCLUDE,
        ChannelType.ALL => All_INCLUDE,
        ChannelType.SOCIETY => SOCIETY_INCLUDE,
        _ => PRIVATE_INCLUDE,
    }, kind) >= 0;

    public void addText(ChatItemInfo message)
    {
        if (lableList.Count > MAX_CHAT_LINE)
        {
            lableList[0].Owner.Destroy();
            lableList.RemoveAt(0);
        }

        lableList.Add(ImageLable.Show(message, itemsArea, isMiniChat: false));
        emptyNote.SetActive(lableList.TrueForAll(static line => line.chatinfo.targetMsgType == LOCALSYSTEM));
        owesScroll = true;
    }

    /// <summary>A line that only this player sees, on whatever tab. It is not said twice in a row.</summary>
    public void addSystemMsgTxt(string text)
    {
        if (lableList is [.., { chatinfo: { targetMsgType: LOCALSYSTEM } last }] && last.content == text) return;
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

    // Once for all the lines of a frame, and before they are drawn.
    protected override void OnLateFrame()
    {
        if (!owesScroll) return;
        owesScroll = false;
        updateHeight();
        Scroll.ScrollTo(Axis.Vertical, 0);
    }
}
