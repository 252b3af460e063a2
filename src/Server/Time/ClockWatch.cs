namespace Yorunami.Server;

/// <summary>
/// Tells the server what time it is. That is what the machine's clock says, unless the clock can't be right.
/// <para>
/// If the clock is set back, it was ahead before. The times that were stored while it was ahead now lie in the future, where they
/// would hold back stamina, mail and each new day. So these times are moved back, too.
/// </para>
/// <para>
/// If the clock stands before the game's first day, as with an empty battery, it counts as lost. The game then goes on from the
/// last time that it knows. Once the clock is right again, the times that were stored while it was lost are moved forward.
/// </para>
/// </summary>
internal sealed class ClockWatch(
    Database database, StoredTimes times, Features features, Deeds deeds, Transactions transactions, Sessions sessions,
    Updates updates, GameClock clock, ILogger log) : Feature
{
    // In milliseconds. Clocks are corrected by less than this all the time.
    private const long Tolerance = 60_000;

    // In milliseconds. A clock that moves on by more between two looks has been set.
    private const long LongestSleep = 24 * 3_600_000;

    private const long MillisecondsBetweenNotes = 60_000;
    private const long MillisecondsUntilRetry = 10_000;

    private long machineTimeAtLastLook;

    private long latestGameTime;

    private long lastNotedTime;

    // The game's time when the clock was lost, or 0 if the clock isn't lost.
    private long lostAt;

    // The value of database.Writes when the time was last stored, or -1 if it has to be stored even if nothing else was.
    private int writesWhenNoted;

    // Before this moment of the steady clock, the stored times aren't moved, because that has just failed.
    private long waitsUntil;

    public override IEnumerable<Migration> Migrations =>
    [
        new("clock-1", "CREATE TABLE clock (latest INTEGER NOT NULL); INSERT INTO clock VALUES (0)"),
        new("clock-2", "ALTER TABLE clock ADD COLUMN lost_at INTEGER NOT NULL DEFAULT 0"),
    ];

    /// <summary>
    /// Returns the game's time at the start of the server, and decides whether the machine's clock can be right. This has to be
    /// called before anything else is stored.
    /// </summary>
    public long Open(long machineTime)
    {
        (lastNotedTime, lostAt) = database.First<(long, long)>("SELECT latest, lost_at FROM clock");
        var isPlausible = lostAt == 0 && machineTime >= lastNotedTime && machineTime >= GameCalendar.FirstDay;

        // The last run may have stored times that are up to a minute later than its last note.
        var latestPossible = lastNotedTime + MillisecondsBetweenNotes;

        // If the clock was set back or put right while the server was off, Look moves the stored times by the difference between
        // the clock and this time.
        latestGameTime = isPlausible ? machineTime : Math.Max(latestPossible, GameCalendar.FirstDay);
        var hasTimesBeforeGame = lastNotedTime > 0 && lastNotedTime < GameCalendar.FirstDay;
        if (hasTimesBeforeGame) MoveIntoGame(latestGameTime - lastNotedTime);
        machineTimeAtLastLook = machineTime;
        writesWhenNoted = -1;
        return Look(machineTime);
    }

    /// <summary>
    /// Returns the game's present time. If the machine's clock was set back or put right, this first moves the stored times
    /// with it, so it has to be called between transactions.
    /// </summary>
    public long Look(long machineTime)
    {
        var passed = machineTime - machineTimeAtLastLook;
        machineTimeAtLastLook = machineTime;
        if (lostAt == 0 && machineTime < GameCalendar.FirstDay) LoseClock();

        var isBelieved = lostAt == 0 && machineTime > latestGameTime - Tolerance;
        if (!isBelieved) isBelieved = TryMoveStoredTimes(machineTime);

        var now = isBelieved ? machineTime : TimeWithoutClock(passed);
        latestGameTime = Math.Max(latestGameTime, now);
        NoteIfDue(now);
        return now;
    }

    // The game's time while the clock isn't believed. It goes on from the last known one, by as much as the clock has gone on
    // since the last look. If the clock has jumped, somebody has set it, and the game's time waits.
    private long TimeWithoutClock(long passed)
    {
        var hasRunOn = passed is > 0 and < LongestSleep;
        return hasRunOn ? latestGameTime + passed : latestGameTime;
    }

    // Stores the latest time, once a minute at most, and only if anything else has been stored since.
    private void NoteIfDue(long now)
    {
        var isDue = latestGameTime - lastNotedTime >= MillisecondsBetweenNotes && database.Writes != writesWhenNoted;
        if (!isDue || transactions.MustWait) return;

        var isNoted = transactions.Try(now, "Noting the time", () => Note(latestGameTime, lostAt));
        if (isNoted) lastNotedTime = latestGameTime;
        writesWhenNoted = database.Writes;
    }

    private void LoseClock()
    {
        // When the clock is right again, all stored times from lostAt on are moved forward. The last time before the loss must
        // stay. So lostAt is one millisecond later.
        latestGameTime++;
        lostAt = latestGameTime;

        // With these values, Look stores at once that the clock is lost.
        lastNotedTime = 0;
        writesWhenNoted = -1;
    }

    // Moves the stored times with a clock that was set back or put right. Returns whether the clock is believed from now on,
    // which is false while it can't be right, or while the stored times can't be moved.
    private bool TryMoveStoredTimes(long now)
    {
        if (now < GameCalendar.FirstDay || transactions.MustWait || clock.Steady < waitsUntil) return false;

        var by = now - latestGameTime;
        var isSetBack = by < 0;
        var isMoved = transactions.Try(now, "Moving what was stored with the clock", () =>
        {
            if (isSetBack) MoveBack(now, -by);
            else MoveForward(now, by);

            Note(now, lost: 0);
            sessions.LoggedIn.ForEach(session => updates.SendEverything(session.Login!));
        });

        // Each try reads all players, so there is a pause between two tries.
        if (!isMoved)
        {
            waitsUntil = clock.Steady + MillisecondsUntilRetry;
            return false;
        }

        log.LogWarning(
            "The clock has been {Change} by {Time}; what was stored goes with it",
            isSetBack ? "set back" : "put right", TimeSpan.FromMilliseconds(Math.Abs(by)));
        latestGameTime = now;
        lastNotedTime = now;
        lostAt = 0;
        return true;
    }

    private void MoveBack(long now, long by)
    {
        // This comes first, because the undone days are found by times that still lie in the future.
        foreach (var feature in features.With<ITownLife>()) feature.OnDaysUndone();
        times.MoveBack(now, by);
        features.All.ForEach(feature => feature.OnClockSetBack());
        deeds.BookAnew(now);
    }

    private void MoveForward(long now, long by)
    {
        times.MoveForward(lostAt, by);
        deeds.PayNow(now);
    }

    // Older versions believed a clock that stood before the game's first day, and stored its times. This moves them forward.
    private void MoveIntoGame(long by) => transactions.Try(
        latestGameTime, "Bringing times into the game's", () => times.MoveForward(since: 0, by, before: GameCalendar.FirstDay));

    private void Note(long time, long lost) => database.Execute("UPDATE clock SET (latest, lost_at) = ($1, $2)", time, lost);
}
