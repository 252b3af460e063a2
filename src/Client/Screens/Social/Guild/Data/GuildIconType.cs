namespace Yorunami.Client;

/// <summary>The emblems. Each name is that of its sprite, and what the server is told.</summary>
public enum GuildIconType
{
    GuildIcon01,
    GuildIcon02,
    GuildIcon03,
    GuildIcon04,
    GuildIcon05,
}
