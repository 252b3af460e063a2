namespace Yorunami.Server;

/// <summary>
/// Notices that the clock has been set back, as after another system of the same computer had put it hours ahead. What was
/// stored meanwhile lies in the future, and would hold back stamina, mail and each new day until then.
/// </summary>
internal sealed class ClockWatch(
    Database database, StoredTimes times, Deeds deeds, Transactions transactions, Sessions sessions, Updates updates,
    ILogger log) : Feature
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
        latest = now < noted ? noted + Tolerance : now;
        writesWhenNoted = -1;
        Look(now);
    }

    /// <summary>Between transactions, before whatever is done at that time.</summary>
    public void Look(long now)
    {
        if (now <= latest - Tolerance)
        {
            SetBack(now, latest - now);
        }

        latest = Math.Max(latest, now);
        if (latest - noted >= Tolerance && database.Writes != writesWhenNoted)
        {
            noted = latest;
            transactions.Try(now, "Noting the time", () => Note(noted));
            writesWhenNoted = database.Writes;
        }
    }

    // Should it fail, the next start finds the clock set back again.
    private void SetBack(long now, long by)
    {
        log.LogWarning("The clock has been set back by {Time}; what was stored goes with it", TimeSpan.FromMilliseconds(by));
        transactions.Try(now, "Setting back what was stored", () =>
        {
            times.MoveBack(now, by);
            deeds.BookAnew(now);
            Note(now);
            sessions.SignedIn.ForEach(session => updates.SendEverything(session.Login!.PlayerId));
        });
        latest = noted = now;
    }

    private void Note(long time) => database.Execute("UPDATE clock SET latest = $1", time);
}
