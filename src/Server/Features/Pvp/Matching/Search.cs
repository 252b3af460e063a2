namespace Yorunami.Server;

/// <summary>A person who waits for a rival or a partner.</summary>
internal sealed record Search(Entrant Entrant, long Since, Difficulty Difficulty);
