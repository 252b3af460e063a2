using System.Text.Json.Nodes;
using static Yorunami.Client.ChatType;

namespace Yorunami.Client;

public sealed class ChatItemInfo
{
    public ChatItemInfo(JsonObject? record = null) => setInfo(record);

    /// <summary>
    /// The server's id of a private message. It is 0 for all others, and for a message that the player has just sent.
    /// </summary>
    public int id { get; set; }

    /// <summary>Whether the server knows that the player has read this private message.</summary>
    public bool isRead { get; set; }

    /// <summary>Whether the player can answer this private message, even if its sender isn't a friend.</summary>
    public bool isAnswerable { get; set; }

    public chatJoinType chatType { get; set; }
    public TargetMessageType targetMsgType { get; set; }
    public int senderID { get; set; }
    public int societyId { get; set; }

    /// <summary>The master id of the unit that a notice announces, or -1.</summary>
    public int unitID { get; set; } = -1;

    public int discID { get; set; } = -1;

    /// <summary>Always empty, because the server doesn't send it.</summary>
    public string senderKey { get; set; } = "";

    /// <summary>When the message was written, in milliseconds of the server's clock.</summary>
    public long creatTime { get; set; }

    /// <summary>Always 0. The time of the message is <see cref="creatTime"/>.</summary>
    public long serverTime { get; set; }
    public string playerName { get; set; } = "";
    public string content { get; set; } = "";
    public List<string> targetPlayerNames { get; set; } = [];
    public List<int> targetPlayerIds { get; set; } = [];
    public JsonObject? msgObj { get; set; }
    public int senderGender { get; set; }
    public string senderSnsIconUrl { get; set; } = "";

    public PlayerCard Sender =>
        new() { Id = senderID, Name = playerName, Gender = senderGender, IconUrl = senderSnsIconUrl };

    public bool IsOwn => senderID == DataManage.GetInstance().playerData?.playerId;

    /// <summary>Does nothing, since the type in the server's records has no meaning here.</summary>
    public static void severTypeToChatType(int type) { }

    public void setInfoByStr(string text) => setInfo(JsonNode.Parse(text) as JsonObject);

    public void setInfo(JsonObject? record)
    {
        msgObj = record;
        if (record is null) return;
        ReadSenderAndText(record, genderIfMissing: 1);
        id = record.Int("id", 0);
        isRead = record.Int("isRead", 0) != 0;
        isAnswerable = record.Int("isAnswerable", 0) != 0;
        severTargetToChatTarget(record.Int("target", 0));
        content = GlobalManager.ReplaceEmoji(content);
        targetPlayerIds = [.. record.Array("receiveIdsList")?.Select(id => id.AsInt()) ?? []];
        unitID = record.Int("unitId", unitID);
        discID = record.Int("discId", discID);
    }

    public void setGuildInfo(JsonObject? record)
    {
        if (record is null) return;
        ReadSenderAndText(record, genderIfMissing: -1);
        targetMsgType = TargetMessageType.SOCIETY;
    }

    public void setGuildNotice(JsonObject record)
    {
        setGuildInfo(record);
        targetMsgType = TargetMessageType.SOCIETY_NOTICE;
        unitID = ChatManager.getUnitIDInSocietyNotice(content);
        discID = ChatManager.getDiscIDInSocietyNotice(content);
    }

    /// <summary>Makes this message a copy of another one, and returns it. Both share their lists of receivers.</summary>
    public ChatItemInfo clone(ChatItemInfo source)
    {
        id = source.id;
        isRead = source.isRead;
        isAnswerable = source.isAnswerable;
        chatType = source.chatType;
        targetMsgType = source.targetMsgType;
        senderID = source.senderID;
        societyId = source.societyId;
        unitID = source.unitID;
        discID = source.discID;
        senderKey = source.senderKey;
        creatTime = source.creatTime;
        serverTime = source.serverTime;
        playerName = source.playerName;
        content = source.content;
        targetPlayerNames = source.targetPlayerNames;
        targetPlayerIds = source.targetPlayerIds;
        msgObj = source.msgObj;
        senderGender = source.senderGender;
        senderSnsIconUrl = source.senderSnsIconUrl;
        return this;
    }

    /// <summary>Sets the kind of the message by the server's number for it. An unknown number changes nothing.</summary>
    public void severTargetToChatTarget(int target) => targetMsgType = target switch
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

    // Only messages without a sender lack the gender. They are shown without a face.
    private void ReadSenderAndText(JsonObject record, int genderIfMissing)
    {
        senderKey = record.Text("senderKey", "");
        senderID = record.Int("senderId", -1);
        societyId = record.Int("societyId", societyId);
        playerName = record.Text("senderName", "");
        senderGender = record.Int("senderGender", genderIfMissing);
        senderSnsIconUrl = record.Text("senderSnsIconUrl", "");
        content = record.Text("content", "");
        creatTime = record.Long("createdTime", creatTime);
        targetPlayerNames = [.. record.Array("receiveNameList")?.Select(name => name.AsText()) ?? []];
    }
}
