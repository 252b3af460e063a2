namespace Yorunami.Server;

/// <summary>
/// Knows when a match has to end without a result: when maintenance is about to begin, and when the machine has slept for so long
/// that its clients start anew. A player who leaves a match then hasn't chosen to.
/// </summary>
internal sealed class MatchBreaks(WebSite web, GameClock clock)
{
    // Both limits are reached a little before the client's own, because client and server look at different moments.
    private const long LongSleepMilliseconds = (LongAbsence.Seconds - 5) * 1000L;
    private const long EarliestNoticeMilliseconds = (ClosingNotice.Seconds + 1) * 1000L;

    /// <summary>
    /// By how many milliseconds the date is ahead of the steady clock, which stands still while the machine sleeps.
    /// </summary>
    public long ClockLead => clock.Now - clock.Steady;

    private bool IsMaintenanceAtHand => web.Maintenance.ClosesAt(clock.Now) <= clock.Now + EarliestNoticeMilliseconds;

    public bool MustEnd(PvpMatch match)
    {
        if (match.Outcome is not null) return false;

        var slept = ClockLead - match.ClockLead;
        return slept >= LongSleepMilliseconds || IsMaintenanceAtHand;
    }
}
