using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A player in one of the friend lists. Times are server milliseconds.</summary>
public sealed class FriendInfo
{
    private const int IdField = 4;

    public int playerID { get; set; }
    public string name { get; set; } = "";
    public int gender { get; set; }
    public int rank { get; set; }
    public int type { get; set; }
    public PlayerStatus status { get; set; }
    public string motto { get; set; } = "";
    public string snsIconUrl { get; set; } = "";
    public string fansArtist { get; set; } = "";
    public int societyId { get; set; }
    public string societyIcon { get; set; } = "";
    public long lastTime { get; set; } = 1;

    /// <summary>When the player last liked this friend.</summary>
    public long lastAttentionTime { get; set; } = 1;

    /// <summary>When this friend's unit last helped in a battle.</summary>
    public long lastNpcHelpTime { get; set; }

    /// <summary>1 when the friendship is mutual.</summary>
    public int isEachOther { get; set; } = 1;

    public string friendName => name;
    public string Motto => PlayerData.MottoOrGreeting(motto);

    /// <summary>Whether today's like is still to be given.</summary>
    public bool canZan => GlobalManager.GetInstance().CheckFriendAttentionTimeIsInterDay(this);

    public UserUnitData? mainUnit
    {
        get
        {
            field?.SetMUnitID(field.mUnitId);
            field?.playerName = name;
            return field;
        }
        set;
    }

    public static List<FriendInfo> DecodeList(JsonArray texts, Held<FriendInfo>? held = null) =>
        texts.FromTexts((friend, text) => friend.DecodeByString(text), held, IdField);

    public void DecodeByString(string value)
    {
        var fields = new CompactText(value);
        playerID = fields.Int(IdField);
        name = fields.Text(5);
        fansArtist = fields.Text(6);
        type = fields.Int(7);
        gender = fields.Int(8);
        lastTime = fields.Long(9);
        snsIconUrl = fields.Text(10);
        rank = fields.Int(11);
        status = (PlayerStatus)fields.Int(12, (int)PlayerStatus.OFFLINE);
        motto = fields.Text(13);
        societyId = fields.Int(14);
        societyIcon = fields.Text(15);
        lastAttentionTime = fields.Long(16);
        lastNpcHelpTime = fields.Long(17);
        isEachOther = fields.Int(18);
        if (fields[19].Length == 0)
            return;
        var unit = new UserUnitData();
        unit.DecodeByStringOfFriend(fields[19], UnitOrigin.Friend, playerID);
        mainUnit = unit;
    }
}
