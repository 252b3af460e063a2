/*
 * Holds one chat message and fills it from the server's JSON. setInfo reads a message whose type
 * comes as a number, while setGuildInfo fixes the type as SOCIETY and setGuildNotice builds on
 * that for notices. All of them take the sender and the text through ReadSenderAndText.
 */
using System.Text.Json.Nodes;
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

/// <summary>One chat message.</summary>
public sealed record ChatItemInfo
{
    public TargetMessageType targetMsgType { get; set; }
    public int senderID { get; set; }
    public int societyId { get; set; }

    /// <summary>The master id of the unit that a notice announces, or -1.</summary>
    public int unitID { get; set; } = -1;

    /// <summary>The master id of the disc that a notice announces, or -1.</summary>
    public int discID { get; set; } = -1;

    public string senderKey { get; set; } = "";
    public long creatTime { get; set; }
    public string playerName { get; set; } = "";
    public string content { get; set; } = "";
    public List<string> targetPlayerNames { get; set; } = [];
    public List<int> targetPlayerIds { get; set; } = [];
    public int senderGender { get; set; }
    public string senderSnsIconUrl { get; set; } = "";

    public void setInfo(JsonObject record)
    {
        ReadSenderAndText(record, unknownGender: 1);
        severTargetToChatTarget(record.Int("target", 0));
        // This must follow ReadSenderAndText, which sets the raw content. Guild messages don't
        // pass through here and keep their text as it came.
        content = GlobalManager.ReplaceEmoji(content);
        targetPlayerIds = [.. record.Array("receiveIdsList")?.Select(id => id.AsInt()) ?? []];
        unitID = record.Int("unitId", unitID);
        discID = record.Int("discId", discID);
    }

    public void setGuildInfo(JsonObject record)
    {
        ReadSenderAndText(record, unknownGender: -1);
        targetMsgType = TargetMessageType.SOCIETY;
    }

    public void setGuildNotice(JsonObject record)
    {
        // This comes first because it fills content, which the id lookups below parse, and because
        // it sets the type to SOCIETY, which the next line replaces.
        setGuildInfo(record);
        targetMsgType = TargetMessageType.SOCIETY_NOTICE;
        // Both ids are found by place, not by label, so the unit must stand first:
        // "unitID:5,discID:-1" gives unit 5 and no disc.
        unitID = ChatManager.getUnitIDInSocietyNotice(content);
        discID = ChatManager.getDiscIDInSocietyNotice(content);
    }

    /// <summary>
    /// The server's numbers don't follow the enum's order, so a cast would give wrong types: 1
    /// means SYSTEM, whose enum value is 2. An unlisted number, including the 0 that setInfo passes
    /// for a missing target, keeps the present type.
    /// </summary>
    private void severTargetToChatTarget(int target) => targetMsgType = target switch
    {
        1 => TargetMessageType.SYSTEM,
        2 => TargetMessageType.ALL,
        3 => TargetMessageType.SOCIETY,
        4 => TargetMessageType.PRIVATE,
        5 => TargetMessageType.ALL_SOCIETY,
        6 => TargetMessageType.NOTICE,
        7 => TargetMessageType.OFFICIAL_ARTIST,
        11 => TargetMessageType.OFFICIAL_ARTIST_LOGINED,
        _ => targetMsgType,
    };

    /// <summary>
    /// When a key is missing, societyId and creatTime keep their present values, while the other
    /// fields are reset to a fixed default or an empty list. The callers differ only in the gender
    /// they want for an unknown sender.
    /// </summary>
    private void ReadSenderAndText(JsonObject record, int unknownGender)
    {
        senderKey = record.Text("senderKey", "");
        senderID = record.Int("senderId", -1);
        societyId = record.Int("societyId", societyId);
        playerName = record.Text("senderName", "");
        senderGender = record.Int("senderGender", unknownGender);
        senderSnsIconUrl = record.Text("senderSnsIconUrl", "");
        content = record.Text("content", "");
        creatTime = record.Long("createdTime", creatTime);
        targetPlayerNames = [.. record.Array("receiveNameList")?.Select(name => name.AsText()) ?? []];
    }
}
