namespace Yorunami.Client;

public sealed partial class GameTimeManager
{
    public const int arenaStarHour = 22, arenaEndHour = 23, arenaCountDay = 7;

    private const int Minute = 60, Hour = 3600, Day = 86400, LongestClock = 16;

    /// <summary>72 gives "01:12".</summary>
    public static string GetTimeNumToString(int timer) => new(Minutes(timer, stackalloc char[LongestClock]));

    /// <summary>3661 gives "01:01:01"; the text stops at "99:59:59".</summary>
    public static string GetTimeNumToString_Hour(int timer) => new(Hours(timer, stackalloc char[LongestClock]));

    /// <summary><see cref="GetTimeNumToString"/> behind a label, for a running clock: it leaves no garbage.</summary>
    public static void WriteMinutes(Text text, string label, int timer)
    {
        Span<char> line = stackalloc char[label.Length + LongestClock];
        label.CopyTo(line);
        line[label.Length] = ' ';
        text.Write(line[..(label.Length + 1 + Minutes(timer, line[(label.Length + 1)..]).Length)]);
    }

    /// <summary><see cref="GetTimeNumToString_Hour"/> for a running clock.</summary>
    public static void WriteHours(Text text, int timer) => text.Write(Hours(timer, stackalloc char[LongestClock]));

    /// <summary>90061 gives "1日 01:01".</summary>
    public static string GetTimeNumToString_Day(int timer) =>
        (timer >= Day ? $"{timer / Day}日 " : "") + $"{timer % Day / Hour:00}:{timer % Hour / Minute:00}";

    public static DateTime GetDateTimeByMilliSeconds(long ms) => GlobalManager.GetTime(ms);

    /// <summary>The minutes left of Sunday night's arena settlement; 0 at any other time.</summary>
    public int ArenaIsOpen()
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        var sunday = now.Date.AddDays((arenaCountDay - (int)now.DayOfWeek) % arenaCountDay);
        var end = sunday.AddHours(arenaEndHour).AddTicks(now.Ticks % TimeSpan.TicksPerSecond);
        double left = (end - now).TotalMinutes;
        return left is > 0 and < 61 ? (int)left : 0;
    }

    private static Span<char> Minutes(int timer, Span<char> room) => Joined(room, timer / Minute, timer % Minute);

    private static Span<char> Hours(int timer, Span<char> room) =>
        timer >= 100 * Hour ? Joined(room, 99, 59, 59) : Joined(room, timer / Hour, timer % Hour / Minute, timer % Minute);

    private static Span<char> Joined(Span<char> room, params ReadOnlySpan<int> parts)
    {
        var length = 0;
        foreach (var part in parts)
        {
            if (length > 0) room[length++] = ':';
            part.TryFormat(room[length..], out var digits, "00");
            length += digits;
        }
        return room[..length];
    }
}
