using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A player in one of the friend lists. Times are server milliseconds.</summary>
public sealed class FriendInfo : KnownPlayer
{
    public FriendInfo() => Card = new() { LastLogin = 1 };

    public int playerID => Card.Id;
    public string friendName => Card.Name;
    public PlayerStatus status => Card.Status;
    public string motto => Card.Motto;
    public string Motto => Card.MottoOrGreeting;
    public int societyId => Card.GuildId;
    public string societyIcon => Card.GuildIcon;
    public long lastTime => Card.LastLogin;
    public UserUnitData? mainUnit => Card.MainUnit;

    /// <summary>No record carries it.</summary>
    public int level { get; private set; }

    public string fansArtist { get; private set; } = "";

    /// <summary>When the player last liked this friend.</summary>
    public long lastAttentionTime { get; private set; } = 1;

    /// <summary>When this friend's unit last helped in a battle.</summary>
    public long lastNpcHelpTime { get; private set; }

    /// <summary>1 when the friendship is mutual.</summary>
    public int isEachOther { get; private set; } = 1;

    /// <summary>Whether today's like is still to be given.</summary>
    public bool canZan => GlobalManager.GetInstance().CheckFriendAttentionTimeIsInterDay(this);

    public static List<FriendInfo> DecodeList(JsonArray texts, Held<FriendInfo>? held = null) =>
        texts.FromTexts((friend, text) => friend.DecodeByString(text), held, PlayerTexts.Friend.IndexOf("playerId"));

    /// <summary>From a reply's object. It fails when a key is missing that every record has.</summary>
    public void Decode(JsonObject? data)
    {
        if (data is null) return;
        data.Require(
            "name", "fansArtist", "type", "gender", "lastLogin", "rank", "societyIcon", "lastAttentionTime", "lastNpcHelpTime",
            "mainUnit");
        Read(data);
        isEachOther = data.IntOrKept("isEachOther", isEachOther);
        if (data.Object("mainUnit") is { } unit) BringUnit(UserUnitData.OfAnother(unit, playerID, UnitOrigin.Friend));
    }

    public void DecodeByString(string value)
    {
        var record = new CompactText(value).Named(PlayerTexts.Friend);
        Read(record);
        isEachOther = record.Int("isEachOther", 0);
        if (record.Text("mainUnit", "") is not { Length: > 0 } text) return;
        var unit = new UserUnitData();
        unit.DecodeByStringOfFriend(text, UnitOrigin.Friend, playerID);
        BringUnit(unit);
    }

    private void Read(JsonObject record)
    {
        (Card, fansArtist) = (Card.With(record), record.Text("fansArtist", ""));
        (lastAttentionTime, lastNpcHelpTime) = (record.Long("lastAttentionTime", 0), record.Long("lastNpcHelpTime", 0));
    }

    private void BringUnit(UserUnitData unit)
    {
        unit.playerName = name;
        Card = Card with { MainUnit = unit };
    }
}
