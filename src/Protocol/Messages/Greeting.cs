namespace Yorunami.Protocol;

/// <summary>
/// The names of what a player is shown once on coming home. The server says which are due, and the client which have been seen.
/// </summary>
public static class Greeting
{
    public const string Notices = "notices";
    public const string BonusCards = "bonusCards";
    public const string DailyMissions = "dailyMissions";
    public const string CampsResult = "campsResult";
    public const string LastFight = "lastFight";

    /// <summary>The result of a gacha that the player has not seen yet.</summary>
    public const string LastDraw = "lastDraw";

    /// <summary>The news that guilds have opened.</summary>
    public const string Guilds = "guilds";
}
