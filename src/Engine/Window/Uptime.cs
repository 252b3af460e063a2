using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// The time since the machine was started. Unlike a stopwatch, it goes on while the machine sleeps, and unlike the date, nobody
/// can change it.
/// </summary>
internal static class Uptime
{
    private const int BootTimeClock = 7;

    public static double Seconds
    {
        get
        {
            if (!OperatingSystem.IsLinux()) return Environment.TickCount64 / 1000.0;
            _ = clock_gettime(BootTimeClock, out var time);
            return time.Seconds + time.Nanoseconds * 1e-9;
        }
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(nint Seconds, nint Nanoseconds);
}
