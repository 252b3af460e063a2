namespace Yorunami.Server;

/// <summary>What a match of two against two has brought a player.</summary>
internal sealed record Award(bool IsWin, int Medals, int CampPoints)
{
    public static Award Nothing { get; } = new(IsWin: false, 0, 0);

    public JsonObject ToJson() => new() { ["winTag"] = IsWin ? 1 : 0, ["pvpCoin"] = Medals, ["redWhiteWinPT"] = CampPoints };
}
