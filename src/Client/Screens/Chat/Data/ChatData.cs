/*
 * Files each chat message in the list that suits its type and counts it as unread. Messages enter
 * through addChatInfo, which drops shielded senders, then appends the record and lets addCount
 * raise the counters. Nothing in this class lowers a counter or sets curChatInfo; both are left to
 * the code that uses the store.
 */
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>The chat store: four bounded lists, oldest first, and what is unread in each channel.</summary>
public sealed class ChatData
{
    public const int MAX_CHAT_COUNT = 300, MAX_OFFICIAL_COUNT = 200, MAX_SOCIETY_COUNT = 200;
    public const int NoRoom = -1, RoomToRejoin = -2;

    private const int MostUnread = 99;

    public int roomID { get; set; } = NoRoom;
    public int systemMsgNum { get; set; }
    public int allMsgNum { get; set; }
    public int societyMsgNum { get; set; }
    public int privateMsgNum { get; set; }
    public List<ChatItemInfo> ChatNormalList { get; } = [];
    public List<ChatItemInfo> ChatOfficialList { get; } = [];
    public List<ChatItemInfo> ChatOfficialLoginList { get; } = [];
    public List<ChatItemInfo> SocietyList { get; } = [];

    /// <summary>The newest message that no view has taken.</summary>
    public ChatItemInfo? curChatInfo { get; set; }

    public void addChatInfo(ChatItemInfo record)
    {
        // A shielded name stops the message before it is stored or counted, so it leaves no unread
        // mark.
        if (ChatManager.isNameShelded(record.playerName)) return;
        switch (record.targetMsgType)
        {
            case TargetMessageType.OFFICIAL_ARTIST_LOGINED:
                Append(ChatNormalList, record, MAX_CHAT_COUNT);
                // The record is mutable, so the second list gets its own copy. The copy is
                // shallow: both still share the same target name and id lists.
                Append(ChatOfficialLoginList, record with { }, MAX_OFFICIAL_COUNT);
                break;
            case TargetMessageType.OFFICIAL_ARTIST:
                Append(ChatOfficialList, record, MAX_OFFICIAL_COUNT);
                break;
            case TargetMessageType.SOCIETY or TargetMessageType.SOCIETY_NOTICE:
                Append(SocietyList, record, MAX_SOCIETY_COUNT);
                break;
            default:
                // PRIVATE, ALL_SOCIETY and local lines land here too. An ALL_SOCIETY message is
                // therefore absent from SocietyList, although addCount raises the society counter
                // for it.
                Append(ChatNormalList, record, MAX_CHAT_COUNT);
                break;
        }

        addCount(record.targetMsgType);
    }

    private static void Append(List<ChatItemInfo> list, ChatItemInfo record, int cap)
    {
        list.Add(record);
        // Each call adds one record, so removing one is enough: the 301st normal message pushes
        // out the oldest and leaves 300.
        if (list.Count > cap) list.RemoveAt(0);
    }

    private static int OneMore(int unread) => Math.Min(unread + 1, MostUnread);

    /// <summary>
    /// Types without a test here, such as SOCIETY_NOTICE, are stored but never counted.
    /// </summary>
    private void addCount(TargetMessageType type)
    {
        if (type is TargetMessageType.SYSTEM) systemMsgNum = OneMore(systemMsgNum);
        if (type is TargetMessageType.ALL or TargetMessageType.ALL_SOCIETY) allMsgNum = OneMore(allMsgNum);
        if (type is TargetMessageType.SOCIETY or TargetMessageType.ALL_SOCIETY) societyMsgNum = OneMore(societyMsgNum);
        if (type is TargetMessageType.PRIVATE) privateMsgNum = OneMore(privateMsgNum);
    }
}
