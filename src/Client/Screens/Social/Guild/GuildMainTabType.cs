namespace Yorunami.Client;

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
