namespace Yorunami.Server;

/// <param name="Span">The points that it takes to rise to the next class.</param>
/// <param name="LeaderExperience">The experience that the team's leader gets for every fight, won or lost.</param>
internal sealed record ArenaClass(int Span, int LeaderExperience);
