namespace Yorunami.Server;

/// <param name="Winner">The side that has won, or null after a draw.</param>
internal sealed record Outcome(MatchSide? Winner)
{
    public static Outcome Of(MatchSide side, Standing standing) => standing switch
    {
        Standing.Won => new(side),
        Standing.Drawn => new(Winner: null),
        _ => new(side == MatchSide.First ? MatchSide.Second : MatchSide.First),
    };

    public Standing For(MatchSide side)
    {
        if (Winner is null) return Standing.Drawn;

        return Winner == side ? Standing.Won : Standing.Lost;
    }
}
