namespace Yorunami.Client;

/// <summary>
/// The tabs of the guild screen. ENTER and NOTENTER are for players with and without a guild. The tabs that begin with MASTER are
/// for the guild's master, and those that begin with MEMBER for others.
/// </summary>
public enum GuildMainTabType
{
    GUILDINFO_ENTER,
    GUILDINFO_NOTENTER,
    CREATE,
    MEMBER_MEMBER,
    MASTER_MEMBER,
    MEMBER_SEARCH,
    MASTER_SEARCH,
    APPLY,
    ACTIVITY,
}
