using System.Text.Json.Nodes;
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>Each list of messages begins with the oldest, which is removed when the list is full.</summary>
public sealed class ChatData
{
    public const int MAX_CHAT_COUNT = 300, MAX_OFFICIAL_COUNT = 200, MAX_SOCIETY_COUNT = 200;

    public const int NoRoom = -1, RoomToRejoin = -2;

    private const int MostUnread = 99;
    private const int SystemNotice = 1, OfficialLine = 2;

    private static readonly PerHost<ChatDrafts> Kept = new(() => new());

    /// <summary>The number of the public room that the player has joined, or a value below 0.</summary>
    public int roomID { get; set; } = NoRoom;

    /// <summary>Whether the history of private messages has been fetched.</summary>
    public bool isRequestPrivateList { get; set; }

    // How many unread messages there are: from the game itself, in the public room, in the guild, and private ones.
    public int systemMsgNum { get; set; }
    public int allMsgNum { get; set; }
    public int societyMsgNum { get; set; }
    public int privateMsgNum { get; set; }

    /// <summary>Always false. Unread private messages are counted in <see cref="privateMsgNum"/>.</summary>
    public bool isNewPriveteChat { get; set; }

    public List<string> SystemNotification { get; } = [];

    /// <summary>The messages of the public room, the private ones, and all others that have no list of their own.</summary>
    public List<ChatItemInfo> ChatNormalList { get; } = [];

    public List<ChatItemInfo> ChatOfficialList { get; } = [];

    /// <summary>
    /// The messages which say that an official account has come online. They are also in <see cref="ChatNormalList"/>.
    /// </summary>
    public List<ChatItemInfo> ChatOfficialLoginList { get; } = [];

    public List<ChatItemInfo> SocietyList { get; private set; } = [];

    /// <summary>The newest message, or null once a view has shown it.</summary>
    public ChatItemInfo? curChatInfo { get; set; }

    /// <summary>
    /// The texts that the player hasn't sent yet. They are kept when the game restarts, for example after a lost connection. All
    /// other data of the chat is lost then.
    /// </summary>
    public static ChatDrafts Drafts => Kept.Value;

    public IEnumerable<ChatItemInfo> PrivateLines =>
        ChatNormalList.Where(line => line.targetMsgType == TargetMessageType.PRIVATE);

    public void addChatInfo(ChatItemInfo record)
    {
        if (ChatManager.isNameShelded(record.playerName)) return;
        switch (record.targetMsgType)
        {
            case TargetMessageType.OFFICIAL_ARTIST_LOGINED:
                addNormalItem(record);
                addOfficialLoginItem(new ChatItemInfo().clone(record));
                break;
            case TargetMessageType.OFFICIAL_ARTIST:
                addOfficialItem(record);
                break;
            case TargetMessageType.SOCIETY or TargetMessageType.SOCIETY_NOTICE:
                addSocietyItem(record);
                break;
            default:
                addNormalItem(record);
                break;
        }

        addCount(record.targetMsgType);
    }

    public void addNormalItem(ChatItemInfo record) => Append(ChatNormalList, record, MAX_CHAT_COUNT);

    public void addOfficialItem(ChatItemInfo record) => Append(ChatOfficialList, record, MAX_OFFICIAL_COUNT);

    public void addOfficialLoginItem(ChatItemInfo record) => Append(ChatOfficialLoginList, record, MAX_OFFICIAL_COUNT);

    public void addSocietyItem(ChatItemInfo record) => Append(SocietyList, record, MAX_SOCIETY_COUNT);

    public void addNormalChatToFront(ChatItemInfo record)
    {
        if (ChatManager.isNameShelded(record.playerName) || ChatNormalList.Count >= MAX_CHAT_COUNT) return;
        ChatNormalList.Insert(0, record);
        if (!record.isRead) addCount(record.targetMsgType);
    }

    /// <summary>Adds the history of private messages before the messages that have come since the login.</summary>
    /// <param name="history">The messages, the newest first.</param>
    public void AddHistory(List<ChatItemInfo> history)
    {
        var known = PrivateLines.Select(line => line.id).ToHashSet();

        // What the player has just written has no id yet, but may already be in the history.
        var justSaid = PrivateLines.Where(line => line is { IsOwn: true, id: 0 }).Select(line => line.content).ToList();
        foreach (var line in history)
        {
            if (known.Contains(line.id)) continue;
            if (line.IsOwn && justSaid.Remove(line.content)) continue;
            addNormalChatToFront(line);
        }

        EngineEventManager.Post(EngineEventType.CHAT_LISTS_CHANGED);
    }

    /// <summary>
    /// The latest private message from the townsperson with this name, or null. The player can answer it even if the townsperson
    /// isn't a friend.
    /// </summary>
    public ChatItemInfo? LetterFrom(string name) =>
        PrivateLines.LastOrDefault(line => line.isAnswerable && line.playerName == name);

    /// <summary>
    /// The latest private message from each townsperson who has written but isn't a friend. The newest message comes first.
    /// </summary>
    public IEnumerable<ChatItemInfo> LettersOfStrangers => PrivateLines.Reverse()
        .Where(line => line.isAnswerable && !DataManage.GetInstance().isFriend(line.senderID)).DistinctBy(line => line.senderID);

    /// <summary>Gives the player a text back that couldn't be sent. It waits as a draft where it was typed.</summary>
    public void ReturnUnsent(ChatPlace place, string text)
    {
        // A private message is shown before it is sent. So it has to be removed again.
        if (place.Channel == ChannelType.PRIVATE)
        {
            var shown = PrivateLines.LastOrDefault(line => line is { IsOwn: true, id: 0 } && line.content == text);
            if (shown is not null) ChatNormalList.Remove(shown);
        }

        // Stamps and phrases don't come back. The player can send them again with one click.
        if (!IsStampOrPhrase(text)) Drafts.Add(place, text);
        EngineEventManager.Post(EngineEventType.CHAT_LISTS_CHANGED);
    }

    /// <summary>
    /// Marks all private messages as read. Returns the id of the newest one that was unread until now, or 0 if there was none.
    /// </summary>
    public int MarkPrivateLinesRead()
    {
        var newest = 0;
        foreach (var line in PrivateLines.Where(line => line is { id: > 0, isRead: false }))
        {
            line.isRead = true;
            newest = Math.Max(newest, line.id);
        }

        return newest;
    }

    /// <summary>
    /// Counts one more unread message of this kind. Messages of official accounts, and news about a unit or disc that somebody
    /// has got, aren't counted.
    /// </summary>
    public void addCount(TargetMessageType type)
    {
        if (type is TargetMessageType.SYSTEM) systemMsgNum = OneMore(systemMsgNum);
        if (type is TargetMessageType.ALL or TargetMessageType.ALL_SOCIETY) allMsgNum = OneMore(allMsgNum);
        if (type is TargetMessageType.SOCIETY or TargetMessageType.ALL_SOCIETY) societyMsgNum = OneMore(societyMsgNum);
        if (type is TargetMessageType.PRIVATE) privateMsgNum = OneMore(privateMsgNum);
    }

    public int UnreadIn(ChannelType channel) => channel switch
    {
        ChannelType.OFFICIAL => systemMsgNum,
        ChannelType.ALL => allMsgNum,
        ChannelType.SOCIETY => societyMsgNum,
        _ => privateMsgNum,
    };

    public void MarkRead(ChannelType channel)
    {
        switch (channel)
        {
            case ChannelType.OFFICIAL: systemMsgNum = 0; break;
            case ChannelType.ALL: allMsgNum = 0; break;
            case ChannelType.SOCIETY: societyMsgNum = 0; break;
            default:
                privateMsgNum = 0;
                isNewPriveteChat = false;
                break;
        }
    }

    public void updateSystemNotification(JsonObject reply)
    {
        ChatOfficialList.Clear();
        SystemNotification.Clear();
        foreach (var entry in reply.Objects("chatNotificationMessages"))
        {
            var type = entry.Int("type", 0);
            if (type == SystemNotice) SystemNotification.Add(entry.Text("content", ""));
            if (type == OfficialLine) FileOfficialLine(new(entry) { targetMsgType = TargetMessageType.OFFICIAL_ARTIST });
        }

        EngineEventManager.Post(EngineEventType.CHAT_LISTS_CHANGED);
    }

    public void ClearSocietyMsg()
    {
        SocietyList = [];
        societyMsgNum = 0;
    }

    private static void Append(List<ChatItemInfo> list, ChatItemInfo record, int cap)
    {
        list.Add(record);
        if (list.Count > cap) list.RemoveAt(0);
    }

    private static int OneMore(int unread) => Math.Min(unread + 1, MostUnread);

    private static bool IsStampOrPhrase(string text) =>
        stampList.Any(stamp => stamp.sign == text) || Cookies.GetInstance().GetSettingTextList()?.Contains(text) == true;

    private void FileOfficialLine(ChatItemInfo record)
    {
        if (ChatManager.isNameShelded(record.playerName)) return;
        addChatInfo(record);

        // The views look at this only when an event tells them of a new message, and none follows here.
        curChatInfo = record;
    }
}
