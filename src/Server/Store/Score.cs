namespace Yorunami.Server;

/// <summary>One entry of a ranking.</summary>
/// <param name="Place">The place in the ranking, from 1.</param>
/// <param name="Subject">The id of a player or a guild.</param>
internal sealed record Score(int Place, int Subject, long Points);
