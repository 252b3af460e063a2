namespace Yorunami.Server;

/// <summary>A person who waits for a rival or a partner.</summary>
/// <param name="Camp">The camp for which the player fights, or None where camps don't matter.</param>
internal sealed record Search(Entrant Entrant, long Since, Difficulty Difficulty, Camp Camp);
