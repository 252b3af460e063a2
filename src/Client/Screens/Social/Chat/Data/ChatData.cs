using System.Text.Json.Nodes;
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>The chat store: four bounded lists, oldest first, and what is unread in each channel.</summary>
public sealed class ChatData
{
    public const int MAX_CHAT_COUNT = 300, MAX_OFFICIAL_COUNT = 200, MAX_SOCIETY_COUNT = 200;
    public const int NoRoom = -1, RoomToRejoin = -2;

    private const int MostUnread = 99;
    private const int SystemNotice = 1, OfficialLine = 2;

    private static readonly PerHost<ChatDrafts> Kept = new(() => new());

    public int roomID { get; set; } = NoRoom;

    /// <summary>The private history has been fetched.</summary>
    public bool isRequestPrivateList { get; set; }

    public int systemMsgNum { get; set; }
    public int allMsgNum { get; set; }
    public int societyMsgNum { get; set; }
    public int privateMsgNum { get; set; }
    public bool isNewPriveteChat { get; set; }
    public List<string> SystemNotification { get; } = [];
    public List<ChatItemInfo> ChatNormalList { get; } = [];
    public List<ChatItemInfo> ChatOfficialList { get; } = [];
    public List<ChatItemInfo> ChatOfficialLoginList { get; } = [];
    public List<ChatItemInfo> SocietyList { get; private set; } = [];

    /// <summary>The newest message that no view has taken.</summary>
    public ChatItemInfo? curChatInfo { get; set; }

    /// <summary>They outlast this store: a restart of the game, as after a lost connection, takes nobody's words away.</summary>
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

    /// <summary>For the history, which is older than all that came live: a full list has no room for it.</summary>
    public void addNormalChatToFront(ChatItemInfo record)
    {
        if (ChatManager.isNameShelded(record.playerName) || ChatNormalList.Count >= MAX_CHAT_COUNT) return;
        ChatNormalList.Insert(0, record);
        if (!record.isRead) addCount(record.targetMsgType);
    }

    /// <summary>Puts the private history, which comes newest first, before the lines that have come since the login.</summary>
    public void AddHistory(List<ChatItemInfo> history)
    {
        var known = PrivateLines.Select(line => line.id).ToHashSet();
        var justSaid = PrivateLines.Where(line => line is { IsOwn: true, id: 0 }).ToList();
        history.RemoveAll(line => known.Contains(line.id)
            || (line.IsOwn && justSaid.Find(said => said.content == line.content) is { } same && justSaid.Remove(same)));
        history.ForEach(addNormalChatToFront);
    }

    /// <summary>The latest line of somebody who can be answered without being a friend.</summary>
    public ChatItemInfo? LetterFrom(string name) =>
        PrivateLines.LastOrDefault(line => line.isAnswerable && line.playerName == name);

    /// <summary>The latest of each who can be answered and is no friend; the newest first.</summary>
    public IEnumerable<ChatItemInfo> LettersOfStrangers => PrivateLines.Reverse()
        .Where(line => line.isAnswerable && !DataManage.GetInstance().isFriend(line.senderID)).DistinctBy(line => line.senderID);

    /// <summary>What the player has just said there was not passed on. A private line has been shown already.</summary>
    public void TakeBack(ChatPlace place, string words)
    {
        var shown = PrivateLines.LastOrDefault(line => line is { IsOwn: true, id: 0 } && line.content == words);
        if (place.Channel == ChannelType.PRIVATE && shown is not null) ChatNormalList.Remove(shown);
        if (!IsAClickAway(words)) Drafts.Add(place, words);
        ChatControl.instance?.Refresh();
    }

    /// <returns>The newest private line that the server did not know to be read; 0 when there is none.</returns>
    public int ReadPrivateLines()
    {
        var newest = 0;
        foreach (var line in PrivateLines.Where(line => line is { id: > 0, isRead: false }))
            (line.isRead, newest) = (true, Math.Max(newest, line.id));
        return newest;
    }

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
            default: (privateMsgNum, isNewPriveteChat) = (0, false); break;
        }
    }

    /// <summary>Replaces the official messages and the notices by those of a reply.</summary>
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

        ChatControl.instance?.Refresh();
    }

    public void ClearSocietyMsg() => (SocietyList, societyMsgNum) = ([], 0);

    private static void Append(List<ChatItemInfo> list, ChatItemInfo record, int cap)
    {
        list.Add(record);
        if (list.Count > cap) list.RemoveAt(0);
    }

    private static int OneMore(int unread) => Math.Min(unread + 1, MostUnread);

    // A stamp or a phrase needn't be typed again, and whoever has clicked too often would have to delete each.
    private static bool IsAClickAway(string words) => stampList.Any(stamp => stamp.sign == words)
        || Cookies.GetInstance().GetSettingTextList()?.Contains(words) == true;

    private void FileOfficialLine(ChatItemInfo record)
    {
        if (ChatManager.isNameShelded(record.playerName)) return;
        addChatInfo(record);
        curChatInfo = record;
    }
}
