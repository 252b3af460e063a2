namespace Yorunami.Server;

/// <summary>What is applied to: a player, or a guild.</summary>
internal enum ApplicationKind
{
    Friend = 1,
    Guild = 2,
}
