namespace Yorunami.Server;

internal sealed record MatchCounts(int Wins = 0, int Defeats = 0, int Draws = 0)
{
    public MatchCounts With(Standing standing) => standing switch
    {
        Standing.Won => this with { Wins = Wins + 1 },
        Standing.Drawn => this with { Draws = Draws + 1 },
        _ => this with { Defeats = Defeats + 1 },
    };
}
