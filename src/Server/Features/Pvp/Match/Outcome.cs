namespace Yorunami.Server;

/// <param name="Winner">None when both sides have lost.</param>
internal sealed record Outcome(MatchSide? Winner)
{
    public static Outcome Tie { get; } = new(Winner: null);

    public static Outcome Of(MatchSide side, bool hasWon) =>
        new(hasWon == (side == MatchSide.First) ? MatchSide.First : MatchSide.Second);
}
