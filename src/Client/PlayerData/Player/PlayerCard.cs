using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What lists and profiles show of a player. Every record that is about one holds this card.</summary>
public sealed record PlayerCard
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public int Gender { get; init; }
    public int Rank { get; init; }

    /// <summary>The kind of account.</summary>
    public int Type { get; init; }

    public string IconUrl { get; init; } = "";

    /// <summary>As the player has written it.</summary>
    public string Motto { get; init; } = "";

    public PlayerStatus Status { get; init; } = PlayerStatus.OFFLINE;

    /// <summary>In server milliseconds.</summary>
    public long LastLogin { get; init; }

    public int GuildId { get; init; }

    /// <summary>Only a profile tells the name, and only a list the emblem.</summary>
    public string GuildName { get; init; } = "";

    public string GuildIcon { get; init; } = "";

    /// <summary>It may have come before its master record did.</summary>
    public UserUnitData? MainUnit
    {
        get
        {
            field?.SetMUnitID(field.mUnitId);
            return field;
        }
        init;
    }

    public string MottoOrGreeting => PlayerData.MottoOrGreeting(Motto);

    public bool IsOfficial => Type is 3 or 4;

    public bool IsPlayer => Id == DataManage.Player.playerId;

    public bool IsFriend => DataManage.GetInstance().isFriend(Id);

    /// <summary>The player is, whatever was last heard of it.</summary>
    public bool IsOnline => IsPlayer || Status != PlayerStatus.OFFLINE;

    public static PlayerCard Of(PlayerData player, UserUnitData? mainUnit = null) => new()
    {
        Id = player.playerId, Name = player.name, Gender = player.gender, Rank = player.rank, Type = player.type,
        IconUrl = player.snsIconUrl, Motto = player.motto, Status = player.status, LastLogin = player.lastLogin,
        GuildId = player.societyId, MainUnit = mainUnit,
    };

    /// <summary>With what a reply says of the player. What it leaves out stays as it is.</summary>
    public PlayerCard With(JsonObject record) => this with
    {
        Id = record.Int("playerId"),
        Name = record.TextOrKept("name", Name),
        Gender = record.IntOrKept("gender", Gender),
        Rank = record.IntOrKept("rank", Rank),
        Type = record.IntOrKept("type", Type),
        IconUrl = record.TextOrKept("snsIconUrl", IconUrl),
        Motto = record.TextOrKept("motto", Motto),
        Status = (PlayerStatus)record.IntOrKept("status", (int)Status),
        LastLogin = record.LongOrKept("lastLogin", LastLogin),
        GuildId = record.IntOrKept("societyId", GuildId),
        GuildIcon = record.TextOrKept("societyIcon", GuildIcon),
    };
}
