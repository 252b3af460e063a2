namespace Yorunami.Server;

/// <summary>One request or deed, one transaction: over every document and row that it touches, or over none.</summary>
internal sealed class Transactions(Database database, PlayerStore players, Updates updates, GameClock clock, ILogger log)
{
    private const long Pause = 10_000;

    private readonly List<Action> undoings = [];
    private List<Action> afterwards = [];
    private long waitsUntil;

    /// <summary>The store has just taken nothing, as on a full disk. Whatever can wait isn't tried again at once.</summary>
    public bool MustWait => clock.Steady < waitsUntil;

    /// <summary>This one does something beyond the store: to what is kept in memory, or to others.</summary>
    public bool ReachesFurther => afterwards.Count > 0 || undoings.Count > 0;

    /// <summary>
    /// What follows once the change is stored and answered; a refusal drops it. Outside a transaction, at once.
    /// </summary>
    public void Afterwards(Action action)
    {
        if (database.IsInTransaction) afterwards.Add(action);
        else action();
    }

    /// <summary>Takes back what the transaction has changed in memory, should it fail.</summary>
    public void IfUndone(Action action) => undoings.Add(action);

    /// <summary>
    /// For work that no request or deed has begun, as in a tick. A refusal drops it; other failures are logged.
    /// </summary>
    /// <param name="what">For the log.</param>
    public bool Try(long now, string what, Action work) => Try(what, () => Run(now, work));

    /// <inheritdoc cref="Database.InOneWrite"/>
    public bool TryInOneWrite(string what, Action work) => Try(what, () => database.InOneWrite(work));

    /// <summary>Nothing stays of work that throws, and the exception is passed on.</summary>
    public void Run(long now, Action work)
    {
        // A request's own pushes may be waiting for its reply to leave.
        var waiting = afterwards;
        afterwards = [];
        try
        {
            Commit(now, () =>
            {
                work();
                return true;
            });
            RunAfterwards();
        }
        finally
        {
            afterwards = waiting;
        }
    }

    /// <summary>As <see cref="Run"/>, but leaves <see cref="RunAfterwards"/> to the caller, who answers first.</summary>
    public T Commit<T>(long now, Func<T> work)
    {
        using var transaction = database.Begin();
        clock.Now = now;
        undoings.Clear();
        players.ForgetLoaded();
        updates.Forget();
        try
        {
            var result = work();
            Save();
            foreach (var (session, news) in updates.News(players)) Afterwards(() => session.Send(news, clock.Now));
            transaction.Commit();
            updates.Publish();
            return result;
        }
        catch
        {
            afterwards.Clear();
            undoings.ForEach(action => action());
            throw;
        }
        finally
        {
            players.ForgetLoaded();
        }
    }

    /// <summary>Writes the documents that were loaded and have changed. They are not to be changed after this.</summary>
    public void Save() => players.SaveLoaded().ForEach(updates.Note);

    /// <summary>As <see cref="Save"/>, but they may be loaded anew, and changed again.</summary>
    public void SaveAndGoOn()
    {
        Save();
        players.ForgetLoaded();
    }

    public void RunAfterwards()
    {
        var due = afterwards;
        afterwards = [];
        foreach (var action in due)
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                log.LogError(e, "What had to follow a change failed");
            }
        }
    }

    private bool Try(string what, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Refusal)
        {
            return false;
        }
        catch (Exception e)
        {
            log.LogError(e, "{What} failed", what);
            database.NoteFailure(e);
            if (Database.IsOutage(e)) waitsUntil = clock.Steady + Pause;
            return false;
        }
    }
}
