namespace Yorunami.Server;

/// <summary>
/// Notices that the machine has slept for so long that its games begin afresh: the date has moved on by as much, and the steady
/// clock has not. A date that is set ahead looks the same.
/// </summary>
internal sealed class SleepWatch(GameClock clock)
{
    // Client and server measure it at moments of their own.
    private const long LongSleep = (LongAbsence.Seconds - 5) * 1000L;

    // A machine that has just woken is slow.
    private const long Waking = 60_000;

    private long lead;
    private long? wokenAt;

    /// <summary>A client that goes now has been made to.</summary>
    public bool IsWaking => clock.Steady - wokenAt < Waking;

    public void Look(long now)
    {
        var leap = now - clock.Steady - lead;
        if (leap >= LongSleep) wokenAt = clock.Steady;
        lead += leap;
    }
}
