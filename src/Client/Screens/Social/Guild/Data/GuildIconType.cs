namespace Yorunami.Client;

/// <summary>The emblems of guilds. Their sprites have these names, and the server gets them as well.</summary>
public enum GuildIconType
{
    GuildIcon01,
    GuildIcon02,
    GuildIcon03,
    GuildIcon04,
    GuildIcon05,
}
