namespace Yorunami.Server;

/// <summary>
/// Notices that the clock has been set back, as after another system of the same computer had put it hours ahead. What was
/// stored meanwhile lies in the future, and would hold back stamina, mail and each new day until then. Also notices that it
/// had stood before the game's first day, as with an empty battery: whoever played then has not been away for years since.
/// </summary>
internal sealed class ClockWatch(
    Database database, StoredTimes times, StoredPeriods periods, Features features, Deeds deeds, Transactions transactions,
    Sessions sessions, Updates updates, ILogger log) : Feature
{
    // Clocks are corrected by less all the time.
    private const long Tolerance = 60_000;

    private long latest, noted;
    private int writesWhenNoted;

    public override IEnumerable<Migration> Migrations =>
        [new("clock-1", "CREATE TABLE clock (latest INTEGER NOT NULL); INSERT INTO clock VALUES (0)")];

    /// <summary>Before anything else at a start. The last run may have gone on a little longer than it has noted.</summary>
    public void Open(long now)
    {
        noted = database.First<long>("SELECT latest FROM clock");
        latest = now < noted || IsPutRight(noted, now) ? noted + Tolerance : now;
        writesWhenNoted = -1;
        Look(now);
    }

    /// <summary>Between transactions, before whatever is done at that time.</summary>
    public void Look(long now)
    {
        if (now <= latest - Tolerance || IsPutRight(latest, now)) Follow(now, now - latest);
        latest = Math.Max(latest, now);
        if (latest - noted >= Tolerance && database.Writes != writesWhenNoted)
        {
            noted = latest;
            transactions.Try(now, "Noting the time", () => Note(noted));
            writesWhenNoted = database.Writes;
        }
    }

    // No times are stored in a new game. Over a real new year the clock moves by less.
    private static bool IsPutRight(long before, long now) =>
        before > 0 && before < GameCalendar.FirstDay && now >= GameCalendar.FirstDay && now - before > Tolerance;

    // Should it fail, the next start finds the clock changed again.
    private void Follow(long now, long by)
    {
        var change = by < 0 ? "set back" : "put right";
        log.LogWarning("The clock has been {Change} by {Time}; what was stored goes with it", change, TimeSpan.FromMilliseconds(Math.Abs(by)));
        transactions.Try(now, "Moving what was stored with the clock", () =>
        {
            if (by < 0)
            {
                times.MoveBack(now, -by);
                features.All.ForEach(feature => feature.OnSetBack());
            }
            else
            {
                times.MoveIntoGame(by);
                periods.MoveIntoGame(now, by);
            }

            deeds.BookAnew(now);
            Note(now);
            sessions.SignedIn.ForEach(session => updates.SendEverything(session.Login!.PlayerId));
        });
        latest = noted = now;
    }

    private void Note(long time) => database.Execute("UPDATE clock SET latest = $1", time);
}
