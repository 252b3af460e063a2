namespace Yorunami.Client;

/// <summary>Converts times to dates. All dates in the game are in the time zone of the server, wherever the device is.</summary>
public static class DateTimeExtension
{
    public const int JapaneseTimeZone = 9;
    public const int ChineseTimeZone = 8;

    private static readonly PerHost<DateTime> Epoch = new(() => DateTime.UnixEpoch.AddHours(JapaneseTimeZone));

    /// <summary>
    /// The date from which the server counts its milliseconds, in the server's time zone. That is midnight in UTC, so its hour
    /// says how many hours the zone is ahead.
    /// </summary>
    public static DateTime STD_TIME => Epoch.Value;

    /// <summary>The time of the device's clock, in the server's time zone.</summary>
    public static DateTime Now => Clock.UtcNow.AddHours(STD_TIME.Hour);

    public static void SetTimeZone(int hour) => Epoch.Value = DateTime.UnixEpoch.AddHours(hour);

    public static long CurrentTimeMillis() => (Now - STD_TIME).Ticks / TimeSpan.TicksPerMillisecond;
}
