namespace Yorunami.Client;

/// <summary>
/// The guild's chat on the tab of the members, with the newest line at the bottom. While the card of a member is open above the
/// chat, the chat is shorter.
/// </summary>
public sealed class GuildChatLog : GuildPanel
{
    private const float Gap = 14;

    [Wired] public ScrollArea lines = null!;
    [Wired] public SceneObject chatLogGrid = null!, silence = null!;

    public List<SceneObject> cards = [];

    private readonly List<GuildChatLogItem> chatLogItemList = [];

    private float fullHeight;
    private bool mustScrollDown;

    private static List<ChatItemInfo> Stored => DataManage.GetInstance().chatData.SocietyList;

    protected override void OnStarted()
    {
        fullHeight = Transform.Height;
        Listeners.Add(EngineEventType.GUILE_UPDATE, _ => CreateChatLog());
        Listeners.Add(EngineEventType.CHAT_GET_NEW_MESSAGE, _ => CreateChatLog());
        CreateChatLog();
    }

    protected override void OnLateFrame()
    {
        var height = fullHeight;
        foreach (var card in cards)
        {
            if (card.ActiveSelf) height -= card.Transform.Height + Gap;
        }

        if (height != Transform.Height)
        {
            Transform.Height = height;
            mustScrollDown = true;
        }

        if (mustScrollDown) SetGridHeight();
    }

    private void Speak()
    {
        ChatControl.OpenGuildChat();
        UiSound.Tap();
    }

    // Despite its name, this scrolls to the newest line.
    private void SetGridHeight()
    {
        mustScrollDown = false;
        Owner.LayoutNow();
        lines.ScrollToBottom();
    }

    private void CreateChatLog()
    {
        // If the last shown message isn't stored any more, all stored messages are new.
        var last = chatLogItemList.LastOrDefault()?.chatMsg;
        var firstNew = Stored.FindLastIndex(line => line == last) + 1;
        foreach (var line in Stored.Skip(firstNew))
        {
            var path = line.senderID == player.playerId
                ? PrefabPaths.GUILD_MEMBERLIST_CHATLOG_MINEITEM
                : PrefabPaths.GUILD_MEMBERLIST_CHATLOG_OTHERITEM;
            var item = ResoucesManage.LoadPrefab<GuildChatLogItem>(path, chatLogGrid)!;
            item.SetMsgValueBackItemHeight(line);
            chatLogItemList.Add(item);
            mustScrollDown = true;
        }

        KeepLast(Stored.Count);
        silence.SetActive(Stored.Count == 0);
    }

    private void KeepLast(int count)
    {
        while (chatLogItemList.Count > count)
        {
            chatLogItemList[0].Owner.DestroyNow();
            chatLogItemList.RemoveAt(0);
        }
    }
}
