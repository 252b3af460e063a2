namespace Yorunami.Protocol;

/// <summary>What greets a player at home once. The server says what is due, and the client what has been seen.</summary>
public static class Greeting
{
    public const string Notices = "notices", BonusCards = "bonusCards", DailyMissions = "dailyMissions", CampsResult = "campsResult",
        LastFight = "lastFight";

    /// <summary>What a gacha has brought, until the player has seen it.</summary>
    public const string LastDraw = "lastDraw";

    /// <summary>That guilds have opened. It waits until they have.</summary>
    public const string Guilds = "guilds";
}
