namespace Yorunami.Protocol;

/// <summary>What a seat needs to begin a match: the teams, as the texts that a player's client gets.</summary>
public sealed record SeatBriefing(string Team, string? Partner, IReadOnlyList<string> Opponents, int Seed);
