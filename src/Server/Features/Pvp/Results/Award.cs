namespace Yorunami.Server;

/// <summary>How a match of two against two has ended for a player, and what it has brought them.</summary>
internal sealed record Award(MatchResult Result, int Medals, int CampPoints)
{
    private int WinTag => Result switch
    {
        MatchResult.Won => 1,
        MatchResult.Drawn => 2,
        _ => 0,
    };

    public JsonObject ToJson() => new() { ["winTag"] = WinTag, ["pvpCoin"] = Medals, ["redWhiteWinPT"] = CampPoints };
}
