namespace Yorunami.Server;

/// <summary>A fight that is paid for and not yet reported.</summary>
[Stored("ArenaFight")]
internal sealed record OpenArenaFight;
