namespace Yorunami.Server;

/// <summary>
/// Tells the time: the machine's, once the store has followed it. What was stored while its clock was ahead, as after another
/// system of the same computer had set it, would hold back stamina, mail and each new day, and so goes back with it. A clock
/// that stands before the game's first day, as with an empty battery, isn't believed at all: the game goes on from the last
/// time that it knows, and what was stored meanwhile comes along once the clock is right.
/// </summary>
internal sealed class ClockWatch(
    Database database, StoredTimes times, Features features, Deeds deeds, Transactions transactions, Sessions sessions,
    Updates updates, ILogger log) : Feature
{
    // Clocks are corrected by less all the time.
    private const long Tolerance = 60_000;

    // A clock that moves on by more between two looks has been set.
    private const long LongestSleep = 24 * 3_600_000;

    private long machine, latest, noted, lostAt;
    private int writesWhenNoted;

    public override IEnumerable<Migration> Migrations =>
    [
        new("clock-1", "CREATE TABLE clock (latest INTEGER NOT NULL); INSERT INTO clock VALUES (0)"),
        new("clock-2", "ALTER TABLE clock ADD COLUMN lost_at INTEGER NOT NULL DEFAULT 0"),
    ];

    /// <summary>Before anything else at a start. The last run may have gone on a little longer than it has noted.</summary>
    public long Open(long now)
    {
        (noted, lostAt) = database.First<(long, long)>("SELECT latest, lost_at FROM clock");
        var isSound = lostAt == 0 && now >= noted && now >= GameCalendar.FirstDay;
        latest = isSound ? now : Math.Max(noted + Tolerance, GameCalendar.FirstDay);
        if (noted > 0 && noted < GameCalendar.FirstDay) LeaveWrongYear(latest - noted);
        machine = now;
        writesWhenNoted = -1;
        return Look(now);
    }

    /// <summary>Between transactions, before whatever is done at that time.</summary>
    /// <param name="now">What the machine says.</param>
    public long Look(long now)
    {
        var passed = now - machine;
        machine = now;
        if (lostAt == 0 && now < GameCalendar.FirstDay) (lostAt, noted, writesWhenNoted) = (++latest, 0, -1);
        var isRight = lostAt == 0 && now > latest - Tolerance;
        if (!isRight && !Follow(now)) now = latest + (passed is > 0 and < LongestSleep ? passed : 0);
        latest = Math.Max(latest, now);
        if (latest - noted >= Tolerance && database.Writes != writesWhenNoted && !transactions.MustWait)
        {
            if (transactions.Try(now, "Noting the time", () => Note(latest, lostAt))) noted = latest;
            writesWhenNoted = database.Writes;
        }

        return now;
    }

    /// <returns>False while the clock can't be right, or the store takes nothing: the game goes on as before.</returns>
    private bool Follow(long now)
    {
        if (now < GameCalendar.FirstDay || transactions.MustWait) return false;
        var by = now - latest;
        transactions.Try(now, "Moving what was stored with the clock", () =>
        {
            if (by < 0)
            {
                foreach (var feature in features.With<ITownLife>()) feature.OnDaysUndone();
                times.MoveBack(now, -by);
                features.All.ForEach(feature => feature.OnSetBack());
                deeds.BookAnew(now);
            }
            else
            {
                times.BringAlong(lostAt, by);
                deeds.PayNow(now);
            }

            Note(now, lost: 0);
            sessions.SignedIn.ForEach(session => updates.SendEverything(session.Login!));
        });
        if (transactions.MustWait) return false;
        var (change, time) = (by < 0 ? "set back" : "put right", TimeSpan.FromMilliseconds(Math.Abs(by)));
        log.LogWarning("The clock has been {Change} by {Time}; what was stored goes with it", change, time);
        (latest, noted, lostAt) = (now, now, 0);
        return true;
    }

    // Earlier games believed such a clock, and stored its times.
    private void LeaveWrongYear(long by) => transactions.Try(
        latest, "Bringing times into the game's", () => times.BringAlong(since: 0, by, before: GameCalendar.FirstDay));

    private void Note(long time, long lost) => database.Execute("UPDATE clock SET (latest, lost_at) = ($1, $2)", time, lost);
}
