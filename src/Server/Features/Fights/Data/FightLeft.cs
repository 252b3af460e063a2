namespace Yorunami.Server;

/// <summary>The player's client has gone and left a fight open, while the server was there to see it.</summary>
[Stored("FightLeft")]
internal sealed record FightLeft;
