namespace Yorunami.Server;

/// <param name="Winner">The side that has won, or null after a draw.</param>
internal sealed record Outcome(MatchSide? Winner)
{
    public static Outcome Of(MatchSide side, MatchResult result) => result switch
    {
        MatchResult.Won => new(side),
        MatchResult.Drawn => new(Winner: null),
        _ => new(side == MatchSide.First ? MatchSide.Second : MatchSide.First),
    };

    public MatchResult ResultOf(MatchSide side)
    {
        if (Winner is null) return MatchResult.Drawn;

        return Winner == side ? MatchResult.Won : MatchResult.Lost;
    }
}
