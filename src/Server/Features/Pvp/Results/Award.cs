namespace Yorunami.Server;

/// <summary>How a match of two against two has ended for a player, and what it has brought them.</summary>
internal sealed record Award(Standing Standing, int Medals, int CampPoints)
{
    private int WinTag => Standing switch
    {
        Standing.Won => 1,
        Standing.Drawn => 2,
        _ => 0,
    };

    public JsonObject ToJson() => new() { ["winTag"] = WinTag, ["pvpCoin"] = Medals, ["redWhiteWinPT"] = CampPoints };
}
