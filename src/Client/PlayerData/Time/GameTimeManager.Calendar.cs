namespace Yorunami.Client;

public sealed partial class GameTimeManager
{
    /// <summary>The hours of Sunday between which the arena is closed, and the days of a week.</summary>
    public const int arenaStarHour = 22, arenaEndHour = 23, arenaCountDay = 7;

    private const int Minute = 60, Hour = 3600, Day = 86400;
    private const int MaxClockLength = 16;

    /// <summary>A number of seconds as minutes and seconds: 72 gives "01:12".</summary>
    public static string GetTimeNumToString(int timer) => new(Minutes(timer, stackalloc char[MaxClockLength]));

    /// <summary>
    /// A number of seconds as hours, minutes and seconds: 3661 gives "01:01:01". The highest text is "99:59:59".
    /// </summary>
    public static string GetTimeNumToString_Hour(int timer) => new(Hours(timer, stackalloc char[MaxClockLength]));

    /// <summary>
    /// Writes a label and a number of seconds into a text, in the form of <see cref="GetTimeNumToString"/>. This makes no
    /// garbage, so a running clock can call it all the time.
    /// </summary>
    public static void WriteMinutes(Text text, string label, int timer)
    {
        Span<char> line = stackalloc char[label.Length + MaxClockLength];
        label.CopyTo(line);
        line[label.Length] = ' ';
        var clockStart = label.Length + 1;
        var clock = Minutes(timer, line[clockStart..]);
        text.Write(line[..(clockStart + clock.Length)]);
    }

    public static void WriteHours(Text text, int timer) => text.Write(Hours(timer, stackalloc char[MaxClockLength]));

    /// <summary>A number of seconds as days, hours and minutes: 90061 gives "1日 01:01".</summary>
    public static string GetTimeNumToString_Day(int timer) =>
        (timer >= Day ? $"{timer / Day}日 " : "") + $"{timer % Day / Hour:00}:{timer % Hour / Minute:00}";

    public static DateTime GetDateTimeByMilliSeconds(long ms) => GlobalManager.GetTime(ms);

    /// <summary>
    /// How many minutes the arena is still closed, rounded down, or 0 if it is open. It is closed while its week is settled.
    /// </summary>
    public int ArenaIsOpen()
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        var daysUntilSunday = (arenaCountDay - (int)now.DayOfWeek) % arenaCountDay;
        var end = now.Date.AddDays(daysUntilSunday).AddHours(arenaEndHour);
        var secondsLeft = (int)Math.Ceiling((end - now).TotalSeconds);
        var minutesLeft = secondsLeft / Minute;

        const int minutesClosed = (arenaEndHour - arenaStarHour) * Hour / Minute;
        return minutesLeft is > 0 and <= minutesClosed ? minutesLeft : 0;
    }

    private static Span<char> Minutes(int timer, Span<char> room) => WithColons(room, timer / Minute, timer % Minute);

    private static Span<char> Hours(int timer, Span<char> room) =>
        timer >= 100 * Hour
            ? WithColons(room, 99, 59, 59)
            : WithColons(room, timer / Hour, timer % Hour / Minute, timer % Minute);

    private static Span<char> WithColons(Span<char> room, params ReadOnlySpan<int> parts)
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
