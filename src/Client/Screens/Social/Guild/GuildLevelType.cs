namespace Yorunami.Client;

/// <summary>Whether the player has no guild, or is a member or the master of one.</summary>
public enum GuildLevelType
{
    Normal,
    EnterGuildMember,
    EnterGuildMaster,
}
