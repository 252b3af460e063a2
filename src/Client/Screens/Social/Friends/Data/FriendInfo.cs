using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A player in one of the friend lists. All times are in milliseconds of the server's clock. An unknown time is 0 or 1, and so
/// counts as long ago.
/// </summary>
public sealed class FriendInfo : KnownPlayer
{
    public FriendInfo() => Card = new() { LastLogin = 1 };

    public int playerID => Card.Id;
    public string friendName => Card.Name;
    public PlayerStatus status => Card.Status;

    public string motto => Card.Motto;

    /// <summary>The text to show: the motto or, if there is none, a greeting.</summary>
    public string Motto => Card.MottoOrGreeting;

    public int societyId => Card.GuildId;
    public string societyIcon => Card.GuildIcon;
    public long lastTime => Card.LastLogin;
    public UserUnitData? mainUnit => Card.MainUnit;

    /// <summary>Always 0, because the server doesn't send a level.</summary>
    public int level { get; private set; }

    public string fansArtist { get; private set; } = "";

    /// <summary>When the player last liked this friend.</summary>
    public long lastAttentionTime { get; private set; } = 1;

    /// <summary>When this friend's unit last helped in a battle.</summary>
    public long lastNpcHelpTime { get; private set; }

    /// <summary>1 if the friendship is mutual. 0 for official accounts, which follow nobody back, and for strangers.</summary>
    public int isEachOther { get; private set; } = 1;

    /// <summary>Whether the player can still like this friend today.</summary>
    public bool canZan => GlobalManager.GetInstance().CheckFriendAttentionTimeIsInterDay(this);

    /// <param name="held">The present list. If a player's text can't be read, their old record from this list stays.</param>
    public static List<FriendInfo> DecodeList(JsonArray texts, Held<FriendInfo>? held = null) =>
        texts.FromTexts((friend, text) => friend.DecodeByString(text), held, idField: PlayerTexts.Friend.IndexOf("playerId"));

    public void Decode(JsonObject? data)
    {
        if (data is null) return;
        data.RequireKeys(
            "name", "fansArtist", "type", "gender", "lastLogin", "rank", "societyIcon", "lastAttentionTime", "lastNpcHelpTime",
            "mainUnit");
        Read(data);
        isEachOther = data.IntOrKept("isEachOther", isEachOther);
        if (data.Object("mainUnit") is { } unit) SetMainUnit(UserUnitData.OfAnother(unit, playerID, UnitOrigin.Friend));
    }

    public void DecodeByString(string value)
    {
        var record = new CompactText(value).Named(PlayerTexts.Friend);
        Read(record);
        isEachOther = record.Int("isEachOther", 0);

        var unitText = record.Text("mainUnit", "");
        if (unitText == "") return;

        var unit = new UserUnitData();
        unit.DecodeByStringOfFriend(unitText, UnitOrigin.Friend, playerID);
        SetMainUnit(unit);
    }

    private void Read(JsonObject record)
    {
        Card = Card.With(record);
        fansArtist = record.Text("fansArtist", "");
        lastAttentionTime = record.Long("lastAttentionTime", 0);
        lastNpcHelpTime = record.Long("lastNpcHelpTime", 0);
    }

    private void SetMainUnit(UserUnitData unit)
    {
        unit.playerName = friendName;
        Card = Card with { MainUnit = unit };
    }
}
