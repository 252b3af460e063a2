namespace Yorunami.Server;

internal sealed record MatchCounts(int Wins = 0, int Defeats = 0, int Draws = 0)
{
    /// <param name="span">"total", "cycle" or "redwhite".</param>
    public void Write(string span, JsonObject into) =>
        (into[span + "Wins"], into[span + "Defeats"], into[span + "Draw"]) = (Wins, Defeats, Draws);

    public MatchCounts With(Standing standing) => standing switch
    {
        Standing.Won => this with { Wins = Wins + 1 },
        Standing.Drawn => this with { Draws = Draws + 1 },
        _ => this with { Defeats = Defeats + 1 },
    };
}
