namespace Yorunami.Client;

/// <summary>How many friends the player has removed today, on this device.</summary>
public static class FriendRemovals
{
    private const int MostADay = 5;

    public static bool AreUsedUp => Count >= MostADay;

    private static string CountKey => DataManage.Player.playerId + "FriendRemoveCount";

    // The count's text names only the day of the month.
    private static string MonthKey => DataManage.Player.playerId + "FriendRemoveMonth";

    private static DateTime Today => GlobalManager.GetInstance().NowDateTime;

    private static int Month => Today.Year * 100 + Today.Month;

    private static int Count =>
        Preferences.GetText(CountKey).Split(',') is [var day, var count]
        && day == $"{Today.Day}" && Preferences.GetInt(MonthKey, Month) == Month && int.TryParse(count, out var number)
            ? number
            : 0;

    public static void Note()
    {
        Preferences.SetText(CountKey, $"{Today.Day},{Count + 1}");
        Preferences.SetInt(MonthKey, Month);
        Preferences.Save();
    }
}
