namespace Yorunami.Server;

/// <summary>Marks a player who has paid for an arena fight and not reported its result yet.</summary>
[Stored("ArenaFight")]
internal sealed record OpenArenaFight;
