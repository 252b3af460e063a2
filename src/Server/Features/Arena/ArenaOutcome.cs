namespace Yorunami.Server;

/// <summary>What a fight has brought.</summary>
/// <param name="Prize">None after a defeat.</param>
internal sealed record ArenaOutcome(int Points, Gift? Prize, bool HasRisen);
