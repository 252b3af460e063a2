namespace Yorunami.Server;

/// <param name="Winner">None when both sides have lost.</param>
internal sealed record Outcome(MatchSide? Winner)
{
    /// <param name="standing">What it is for that side.</param>
    public static Outcome Of(MatchSide side, Standing standing) => standing switch
    {
        Standing.Won => new(side),
        Standing.Drawn => new(Winner: null),
        _ => new(side == MatchSide.First ? MatchSide.Second : MatchSide.First),
    };

    public Standing For(MatchSide side) =>
        Winner is null ? Standing.Drawn : Winner == side ? Standing.Won : Standing.Lost;
}
