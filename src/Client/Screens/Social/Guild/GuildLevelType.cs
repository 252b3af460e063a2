namespace Yorunami.Client;

/// <summary>What the player is to a guild.</summary>
public enum GuildLevelType
{
    Normal,
    EnterGuildMember,
    EnterGuildMaster,
}
