namespace Yorunami.Client;

/// <summary>Dates of the game are readings of the server's wall clock, wherever the device stands.</summary>
public static class DateTimeExtension
{
    public const int JapaneseTimeZone = 9;
    public const int ChineseTimeZone = 8;

    private static readonly PerHost<DateTime> Epoch = new(() => DateTime.UnixEpoch.AddHours(JapaneseTimeZone));

    /// <summary>What that clock read when the server's milliseconds began to count.</summary>
    public static DateTime STD_TIME => Epoch.Value;

    /// <summary>The device's time, read on that clock.</summary>
    public static DateTime Now => Clock.UtcNow.AddHours(STD_TIME.Hour);

    public static void SetTimeZone(int hour) => Epoch.Value = DateTime.UnixEpoch.AddHours(hour);

    public static long CurrentTimeMillis() => (Now - STD_TIME).Ticks / TimeSpan.TicksPerMillisecond;
}
