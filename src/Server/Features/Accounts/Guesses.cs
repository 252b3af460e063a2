namespace Yorunami.Server;

/// <summary>
/// Slows down the guessing of whatever a player has chosen to log in with: after a few wrong tries each further one must
/// wait, twice as long as the last. A new start of the server shortens no wait.
/// </summary>
internal sealed class Guesses(GameClock clock, Database database, Transactions transactions) : Feature
{
    private const int FreeTries = 5;
    private const long FirstWait = 30_000, LongestWait = 3_600_000, Memory = 24 * 3_600_000;

    private readonly Dictionary<string, (int Tries, long NextAt)> bySubject = [];
    private bool isUnsaved;

    public override IEnumerable<Migration> Migrations =>
        [new("guesses-1", "CREATE TABLE guesses (subject TEXT PRIMARY KEY, tries INTEGER NOT NULL, next_at INTEGER NOT NULL)")];

    public override void OnStart()
    {
        foreach (var (subject, tries, nextAt) in database.Rows<(string, int, long)>("SELECT * FROM guesses"))
            bySubject[subject] = (tries, clock.Steady + Math.Min(nextAt - clock.Now, LongestWait));
    }

    // Not with the request: a wrong guess is refused, and a refusal stores nothing.
    public override void OnTick()
    {
        if (isUnsaved) isUnsaved = !transactions.Try(clock.Now, "Storing the wrong guesses", Save);
    }

    /// <summary>Counts as wrong until <see cref="WasRight"/>, so that many at once gain nothing.</summary>
    public void Begin(string subject)
    {
        RequireTime(subject);
        CountWrong(subject);
    }

    public void WasRight(string subject) => isUnsaved |= bySubject.Remove(subject);

    /// <exception cref="Refusal">It is too early for another try.</exception>
    public void RequireTime(string subject) =>
        Refusal.Unless(clock.Steady >= bySubject.GetValueOrDefault(subject).NextAt, ApiInfoCode.TooManyGuesses);

    public void CountWrong(string subject)
    {
        var (tries, nextAt) = bySubject.GetValueOrDefault(subject);
        tries = clock.Steady - nextAt < Memory ? tries + 1 : 1;
        var wait = tries < FreeTries ? 0 : Math.Min(FirstWait * Math.Pow(2, tries - FreeTries), LongestWait);
        bySubject[subject] = (tries, clock.Steady + (long)wait);
        isUnsaved = true;
    }

    private void Save()
    {
        database.Execute("DELETE FROM guesses");
        foreach (var (subject, (tries, nextAt)) in bySubject)
        {
            if (clock.Steady - nextAt < Memory)
                database.Execute("INSERT INTO guesses VALUES ($1, $2, $3)", subject, tries, clock.Now + nextAt - clock.Steady);
        }
    }
}
