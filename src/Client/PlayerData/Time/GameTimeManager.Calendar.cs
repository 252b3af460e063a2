namespace Yorunami.Client;

public sealed partial class GameTimeManager
{
    public const int arenaStarHour = 22, arenaEndHour = 23, arenaCountDay = 7;

    private const int Minute = 60, Hour = 3600, Day = 86400;

    /// <summary>72 gives "01:12".</summary>
    public static string GetTimeNumToString(int timer) => $"{timer / Minute:00}:{timer % Minute:00}";

    /// <summary>3661 gives "01:01:01"; the text stops at "99:59:59".</summary>
    public static string GetTimeNumToString_Hour(int timer) =>
        timer >= 100 * Hour ? "99:59:59" : $"{timer / Hour:00}:{GetTimeNumToString(timer % Hour)}";

    /// <summary>90061 gives "1日 01:01".</summary>
    public static string GetTimeNumToString_Day(int timer) =>
        $"{(timer >= Day ? $"{timer / Day}日 " : "")}{timer % Day / Hour:00}:{timer % Hour / Minute:00}";

    public static DateTime GetDateTimeByMilliSeconds(long ms) => FriendManager.GetDateTimeBySeconds(ms);

    /// <summary>The minutes left of Sunday night's arena settlement; 0 at any other time.</summary>
    public int ArenaIsOpen()
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        var sunday = now.Date.AddDays((arenaCountDay - (int)now.DayOfWeek) % arenaCountDay);
        var end = sunday.AddHours(arenaEndHour).AddTicks(now.Ticks % TimeSpan.TicksPerSecond);
        double left = (end - now).TotalMinutes;
        return left is > 0 and < 61 ? (int)left : 0;
    }
}
