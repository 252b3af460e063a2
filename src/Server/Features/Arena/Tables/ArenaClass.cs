namespace Yorunami.Server;

/// <param name="Span">The points that fill it.</param>
/// <param name="LeaderExperience">For every fight, won or lost.</param>
internal sealed record ArenaClass(int Span, int LeaderExperience);
