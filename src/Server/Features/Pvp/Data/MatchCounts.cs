namespace Yorunami.Server;

internal sealed record MatchCounts(int Wins = 0, int Defeats = 0, int Draws = 0)
{
    /// <summary>Writes the counts into a record for clients, under keys such as "cycleWins" for the span "cycle".</summary>
    /// <param name="span">"total" for all time, "cycle" for this week, "redwhite" for the week's camp.</param>
    public void Write(string span, JsonObject into)
    {
        into[span + "Wins"] = Wins;
        into[span + "Defeats"] = Defeats;
        into[span + "Draw"] = Draws;
    }

    public MatchCounts With(MatchResult result) => result switch
    {
        MatchResult.Won => this with { Wins = Wins + 1 },
        MatchResult.Drawn => this with { Draws = Draws + 1 },
        _ => this with { Defeats = Defeats + 1 },
    };
}
