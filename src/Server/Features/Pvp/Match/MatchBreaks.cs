namespace Yorunami.Server;

/// <summary>
/// Why a match can end for everybody: with maintenance at hand, or after a sleep of the machine so long that its games begin
/// afresh, whoever goes has been made to.
/// </summary>
internal sealed class MatchBreaks(WebSite web, GameClock clock)
{
    // Client and server measure it at moments of their own.
    private const long LongSleep = (LongAbsence.Seconds - 5) * 1000L, EarliestNotice = (ClosingNotice.Seconds + 1) * 1000L;

    /// <summary>By how much the date is ahead of the steady clock. It moves on while the machine sleeps.</summary>
    public long Lead => clock.Now - clock.Steady;

    private bool IsMaintenanceAtHand => web.Maintenance.ClosesAt(clock.Now) <= clock.Now + EarliestNotice;

    public bool HaveEnded(PvpMatch match) =>
        match.Outcome is null && (Lead - match.Lead >= LongSleep || IsMaintenanceAtHand);
}
