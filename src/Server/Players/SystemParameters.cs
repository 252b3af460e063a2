namespace Yorunami.Server;

/// <summary>The numbers that the server tunes without a new client.</summary>
internal static class SystemParameters
{
    public const int StaminaSecondsPerPoint = 180;
    public const int FillStaminaCost = 50;
    public const int ReviveCost = 50;
    public const int DiscBoxSize = 200;
    public const int LargestUnitBox = 300;
    public const int ArenaSecondsPerPoint = 1800;
    public const int MostArenaEnergy = 10;

    /// <summary>The quest that opens the special stages.</summary>
    public const int DungeonsOpenAfter = 110110;

    /// <summary>A day of logins and likes begins this long after midnight, when the night programme is over.</summary>
    public const int DayStartMinutes = 4 * 60;

    private const int TimeZoneHour = 9;

    /// <summary>The number of the game's day on which that moment lies.</summary>
    public static long DayOf(long time) =>
        (long)(TimeSpan.FromMilliseconds(time) + TimeSpan.FromHours(TimeZoneHour, -DayStartMinutes)).TotalDays;

    /// <summary>By the calendar, as the client counts it for the weekday stages.</summary>
    public static DayOfWeek WeekdayOf(long time) =>
        DateTimeOffset.FromUnixTimeMilliseconds(time).AddHours(TimeZoneHour).DayOfWeek;

    /// <summary>A reply's SYSTEM_INFO. It replaces all parameters, and the client refuses it when a key is missing.</summary>
    public static JsonObject ToBlock() => new()
    {
        ["sysParameter"] = new JsonObject
        {
            ["missionEnRecoveryTimesPerPoint"] = StaminaSecondsPerPoint,
            ["arenaEnRecoveryTimesPerPoint"] = ArenaSecondsPerPoint,
            ["raidBossEnRecoveryTimesPerPoint"] = 360,
            ["fillMissionEnCost"] = FillStaminaCost,
            ["fillRaidBossEnCost"] = 50,
            ["reviveCostCoin"] = ReviveCost,
            ["discGridBaseNum"] = DiscBoxSize,
            ["maxUnitNum"] = LargestUnitBox,
            ["luckyComposeRate"] = 10,
            ["loginBounsMinutes"] = DayStartMinutes,
            ["friendAttentionIntervalTimes"] = DayStartMinutes,
            ["friendNpcHelpIntervalTimes"] = 3600,
            ["maxFriendNum"] = 50,
            ["maxFriendApplicationNum"] = 50,
            ["discountShopRefreshCost"] = 20,
            ["discountShopKeepTime"] = 6,
            ["createSocietyCostGold"] = 50000,
            ["specialDungeonCondition"] = $"0-{DungeonsOpenAfter}",
            ["arenaWaveInitSecond"] = 99,
        },
    };
}
