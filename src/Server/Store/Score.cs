namespace Yorunami.Server;

/// <param name="Place">From 1.</param>
/// <param name="Subject">The id of a player or a guild.</param>
internal sealed record Score(int Place, int Subject, long Points);
