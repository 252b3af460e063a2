namespace Yorunami.Server;

/// <param name="Prize">The prize for a victory, or null.</param>
/// <param name="HasRisen">Whether the fighter has reached a higher class.</param>
internal sealed record ArenaOutcome(int Points, Gift? Prize, bool HasRisen);
