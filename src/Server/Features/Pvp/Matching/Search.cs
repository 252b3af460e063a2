namespace Yorunami.Server;

/// <summary>A person who waits for a rival or a partner.</summary>
/// <param name="Camp">The one to fight for; none where camps don't matter.</param>
internal sealed record Search(Entrant Entrant, long Since, Difficulty Difficulty, Camp Camp);
