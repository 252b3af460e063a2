namespace Yorunami.Client;

/// <summary>Counts how many friends the player has removed today on this device.</summary>
public static class FriendRemovals
{
    private const int MostADay = 5;

    public static bool AreUsedUp => Count >= MostADay;

    private static string CountKey => DataManage.Player.playerId + "FriendRemoveCount";

    // The count is stored together with the day of the month, as "24,3". So the month has to be stored as well.
    private static string MonthKey => DataManage.Player.playerId + "FriendRemoveMonth";

    private static DateTime Today => GlobalManager.GetInstance().NowDateTime;

    private static int Month => Today.Year * 100 + Today.Month;

    private static int Count
    {
        get
        {
            if (Preferences.GetText(CountKey).Split(',') is not [var day, var count]) return 0;

            // A count without a month is taken for one of this month.
            var isFromToday = day == $"{Today.Day}" && Preferences.GetInt(MonthKey, Month) == Month;
            return isFromToday && int.TryParse(count, out var number) ? number : 0;
        }
    }

    public static void CountOneMore()
    {
        Preferences.SetText(CountKey, $"{Today.Day},{Count + 1}");
        Preferences.SetInt(MonthKey, Month);
        Preferences.Save();
    }
}
