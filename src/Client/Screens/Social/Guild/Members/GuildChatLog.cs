namespace Yorunami.Client;

/// <summary>The guild's talk beside the mirrors, the newest at the foot. It gives way to a member's card above it.</summary>
public sealed class GuildChatLog : GuildPanel
{
    private const float Gap = 14;

    [Wired] public ScrollArea lines = null!;
    [Wired] public SceneObject chatLogGrid = null!, silence = null!;
    public List<SceneObject> cards = [];

    private readonly List<GuildChatLogItem> chatLogItemList = [];
    private float fullHeight;
    private bool isDueAtFoot;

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
        foreach (var card in cards) height -= card.ActiveSelf ? card.Transform.Height + Gap : 0;
        if (height != Transform.Height) (Transform.Height, isDueAtFoot) = (height, true);
        if (isDueAtFoot) SetGridHeight();
    }

    private void Speak()
    {
        ChatControl.OpenGuildChat();
        UiSound.Tap();
    }

    private void SetGridHeight()
    {
        isDueAtFoot = false;
        Owner.LayoutNow();
        lines.ScrollTo(Axis.Vertical, 0);
    }

    /// <summary>Adds the lines that have come since the last one shown, and drops those that the store has dropped.</summary>
    private void CreateChatLog()
    {
        var last = chatLogItemList.LastOrDefault()?.chatMsg;
        var firstNew = Stored.FindLastIndex(line => ReferenceEquals(line, last)) + 1;
        foreach (var line in Stored.Skip(firstNew))
        {
            var path = line.senderID == player.playerId
                ? PrefabPaths.GUILD_MEMBERLIST_CHATLOG_MINEITEM
                : PrefabPaths.GUILD_MEMBERLIST_CHATLOG_OTHERITEM;
            chatLogItemList.Add(ResoucesManage.LoadPrefab<GuildChatLogItem>(path, chatLogGrid)!);
            chatLogItemList[^1].SetMsgValueBackItemHeight(line);
            isDueAtFoot = true;
        }

        KeepLast(Stored.Count);
    }

    private void KeepLast(int count)
    {
        for (; chatLogItemList.Count > count; chatLogItemList.RemoveAt(0)) chatLogItemList[0].Owner.DestroyNow();
        silence.SetActive(count == 0);
    }
}
