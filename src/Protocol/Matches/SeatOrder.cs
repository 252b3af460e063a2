namespace Yorunami.Protocol;

/// <summary>The team texts of a match, as one of its players gets them.</summary>
/// <param name="Seed">For the seat's own choices.</param>
public sealed record SeatOrder(string Team, string? Partner, IReadOnlyList<string> Opponents, int Seed);
