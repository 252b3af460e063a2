namespace Yorunami.Server;

/// <summary>
/// The numbers that clients get from the server, so that they can be tuned without a new client. A client doesn't start without
/// the numbers in this class. Features add others.
/// </summary>
internal sealed class SystemParameters(Features features)
{
    // All costs are crystals, but founding a guild costs gold.
    public const int RefillCost = 50;
    public const int ReviveCost = 50;
    public const int LuckyTrainingPercent = 10;
    public const int SecondsBetweenFriendLoans = 3600;
    public const int MostFriends = 50;
    public const int MostFriendApplications = 50;
    public const int TimeSaleRefreshCost = 20;
    public const int TimeSaleHours = 6;
    public const int GuildFoundingCost = 50000;
    public const int BeginnerGachaHours = 72;

    private const int ArenaWaveSeconds = 99;

    /// <summary>Writes all parameters as the SYSTEM_INFO of a reply, which replaces those that the client has.</summary>
    public JsonObject ToBlock()
    {
        var parameters = new JsonObject
        {
            ["fillMissionEnCost"] = RefillCost,
            ["fillRaidBossEnCost"] = RefillCost,
            ["reviveCostCoin"] = ReviveCost,
            ["luckyComposeRate"] = LuckyTrainingPercent,

            ["loginBounsMinutes"] = GameCalendar.GameDayStartMinutes,

            // The minute of the day from which on a friend can be liked again.
            ["friendAttentionIntervalTimes"] = GameCalendar.GameDayStartMinutes,
            ["friendNpcHelpIntervalTimes"] = SecondsBetweenFriendLoans,
            ["maxFriendNum"] = MostFriends,
            ["maxFriendApplicationNum"] = MostFriendApplications,
            ["discountShopRefreshCost"] = TimeSaleRefreshCost,
            ["discountShopKeepTime"] = TimeSaleHours,
            ["createSocietyCostGold"] = GuildFoundingCost,
            ["beginnerGachaHours"] = BeginnerGachaHours,
            ["gaybarRefreshTime"] = string.Join('-', GameCalendar.StallHours.Select(hour => $"{hour:00}:00")),
            ["arenaWaveInitSecond"] = ArenaWaveSeconds,
        };
        features.All.ForEach(feature => feature.AddParameters(parameters));
        return new JsonObject { ["sysParameter"] = parameters };
    }
}
