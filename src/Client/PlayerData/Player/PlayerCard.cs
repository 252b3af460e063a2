using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The facts about a player that lists and profiles show. All records about players have such a card.</summary>
public sealed record PlayerCard
{
    public int Id { get; init; }
    public string Name { get; init; } = "";
    public int Gender { get; init; }
    public int Rank { get; init; }

    /// <summary>The type of the account. Only <see cref="IsOfficial"/> depends on it.</summary>
    public int Type { get; init; }

    public string IconUrl { get; init; } = "";

    public string Motto { get; init; } = "";

    public PlayerStatus Status { get; init; } = PlayerStatus.OFFLINE;

    /// <summary>The time of the last login, in milliseconds of the server's clock.</summary>
    public long LastLogin { get; init; }

    public int GuildId { get; init; }

    /// <summary>
    /// The name of the guild. It is empty in lists, for which the server doesn't send it. <see cref="With"/> doesn't set it,
    /// because a profile's reply has the name outside of the player's record.
    /// </summary>
    public string GuildName { get; init; } = "";

    /// <summary>The emblem of the guild. It is empty in profiles, for which the server doesn't send it.</summary>
    public string GuildIcon { get; init; } = "";

    public UserUnitData? MainUnit
    {
        get
        {
            // The unit may have come before the tables were loaded. This connects it with its record there.
            field?.SetMUnitID(field.mUnitId);
            return field;
        }
        init;
    }

    public string MottoOrGreeting => PlayerData.MottoOrGreeting(Motto);

    public bool IsOfficial => Type is 3 or 4;

    public bool IsOwn => Id == DataManage.Player.playerId;

    public bool IsFriend => DataManage.GetInstance().isFriend(Id);

    public bool IsOnline => IsOwn || Status != PlayerStatus.OFFLINE;

    public static PlayerCard Of(PlayerData player, UserUnitData? mainUnit = null) => new()
    {
        Id = player.playerId,
        Name = player.name,
        Gender = player.gender,
        Rank = player.rank,
        Type = player.type,
        IconUrl = player.snsIconUrl,
        Motto = player.motto,
        Status = player.status,
        LastLogin = player.lastLogin,
        GuildId = player.societyId,
        MainUnit = mainUnit,
    };

    /// <summary>
    /// The card with the facts of a player's record in a reply. Those that the record doesn't have stay as they are.
    /// </summary>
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
