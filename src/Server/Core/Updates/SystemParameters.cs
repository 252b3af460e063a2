namespace Yorunami.Server;

/// <summary>The numbers that the server tunes without a new client. Here stand those without which no client starts.</summary>
internal sealed class SystemParameters(Features features)
{
    public const int RefillCost = 50;
    public const int ReviveCost = 50;
    public const int LuckyTrainingPercent = 10;
    public const int FriendLoanSeconds = 3600;
    public const int MostFriends = 50;
    public const int MostApplications = 50;
    public const int TimeSaleRefreshCost = 20;
    public const int TimeSaleHours = 6;
    public const int GuildFoundingCost = 50000;
    public const int BeginnerGachaHours = 72;

    /// <summary>A reply's SYSTEM_INFO. It replaces all parameters.</summary>
    public JsonObject ToBlock()
    {
        var parameters = new JsonObject
        {
            ["fillMissionEnCost"] = RefillCost,
            ["fillRaidBossEnCost"] = RefillCost,
            ["reviveCostCoin"] = ReviveCost,
            ["luckyComposeRate"] = LuckyTrainingPercent,
            ["loginBounsMinutes"] = GameCalendar.GameDayStartMinutes,
            ["friendAttentionIntervalTimes"] = GameCalendar.GameDayStartMinutes,
            ["friendNpcHelpIntervalTimes"] = FriendLoanSeconds,
            ["maxFriendNum"] = MostFriends,
            ["maxFriendApplicationNum"] = MostApplications,
            ["discountShopRefreshCost"] = TimeSaleRefreshCost,
            ["discountShopKeepTime"] = TimeSaleHours,
            ["createSocietyCostGold"] = GuildFoundingCost,
            ["beginnerGachaHours"] = BeginnerGachaHours,
            ["gaybarRefreshTime"] = string.Join('-', GameCalendar.StallHours.Select(hour => $"{hour:00}:00")),
            ["arenaWaveInitSecond"] = 99,
        };
        features.All.ForEach(feature => feature.AddParameters(parameters));
        return new JsonObject { ["sysParameter"] = parameters };
    }
}
