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

    /// <summary>No record carries it.</summary>
    public int level { get; set; }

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

    /// <summary>From a reply's object. It fails when a key is missing that every record has.</summary>
    public void Decode(JsonObject? data)
    {
        if (data is null) return;
        (playerID, name, fansArtist) = (data.Int("playerId"), data.Text("name"), data.Text("fansArtist"));
        (type, gender, rank) = (data.Int("type"), data.Int("gender"), data.Int("rank"));
        (lastTime, status) = (data.Long("lastLogin"), (PlayerStatus)data.Int("status", (int)PlayerStatus.OFFLINE));
        (snsIconUrl, motto) = (data.TextOrKept("snsIconUrl", snsIconUrl), data.TextOrKept("motto", motto));
        (societyId, societyIcon) = (data.IntOrKept("societyId", societyId), data.Text("societyIcon"));
        (lastAttentionTime, lastNpcHelpTime) = (TimeOf("lastAttentionTime"), TimeOf("lastNpcHelpTime"));
        isEachOther = data.IntOrKept("isEachOther", isEachOther);
        data.Require("mainUnit");
        if (data.Object("mainUnit") is { } unit) DecodeMainUnit(unit);

        long TimeOf(string key) => data.Text(key) == "" ? 0 : data.Long(key);
    }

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

    private void DecodeMainUnit(JsonObject data)
    {
        var unit = new UserUnitData
        {
            unitId = data.Int("unitId"), playerId = playerID, exp = data.Int("exp"), lv = data.Int("lv"),
            listType = UnitOrigin.Friend,
        };
        unit.SetMUnitID(data.Int("mUnitId"));
        (unit.isEvolution, unit.isLocked) = (data.Flag("isEvolution"), data.Flag("isLocked"));
        mainUnit = unit;
    }
}
