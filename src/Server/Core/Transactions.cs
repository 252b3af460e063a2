namespace Yorunami.Server;

/// <summary>
/// Runs each request and each deed in a transaction of its own, which stores every document and row that was changed, or none.
/// </summary>
internal sealed class Transactions(Database database, PlayerStore players, Updates updates, GameClock clock, ILogger log)
{
    private const long MillisecondsUntilRetry = 10_000;

    private readonly List<Action> undoings = [];
    private List<Action> afterwards = [];
    private long waitsUntil;

    /// <summary>
    /// Whether the store has just failed to take anything, as on a full disk. Work that can wait isn't tried
    /// again until this is false.
    /// </summary>
    public bool MustWait => clock.Steady < waitsUntil;

    /// <summary>Whether the present transaction also changes what is kept in memory, or other players' screens.</summary>
    public bool HasEffectsOutsideStore => afterwards.Count > 0 || undoings.Count > 0;

    /// <summary>
    /// Runs an action once the present transaction is stored and answered. If the transaction fails, the action is dropped.
    /// Outside a transaction it runs at once.
    /// </summary>
    public void Afterwards(Action action)
    {
        if (database.IsInTransaction) afterwards.Add(action);
        else action();
    }

    /// <summary>Adds an action that takes back a change in memory if the present transaction fails.</summary>
    public void IfUndone(Action action) => undoings.Add(action);

    /// <summary>
    /// Runs work in a transaction of its own, and returns whether it was done and stored. If the work throws, its changes are
    /// undone, and the exception is logged unless it is a <see cref="Refusal"/>.
    /// </summary>
    public bool Try(long now, string nameInLog, Action work) => Try(nameInLog, () => Run(now, work));

    /// <summary>
    /// Runs work that has several transactions, and writes them to the store together at its end. Returns whether the work was
    /// done and stored.
    /// </summary>
    public bool TryInOneWrite(string nameInLog, Action work) => Try(nameInLog, () => database.InOneWrite(work));

    /// <summary>
    /// Runs work in a transaction of its own, and then the actions that wait for its end. If the work throws, its changes are
    /// undone, and the exception is passed on.
    /// </summary>
    public void Run(long now, Action work)
    {
        // The actions of an earlier transaction may still wait for its reply to leave. This transaction must neither run them too
        // early nor drop them if it fails, so it has a list of its own.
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

    /// <summary>
    /// Runs work in a transaction, which stores all its changes or, if it throws, none. The caller can then answer a request, and
    /// has to call <see cref="RunAfterwards"/>.
    /// </summary>
    public T Commit<T>(long now, Func<T> work)
    {
        using var transaction = database.Begin();
        clock.Now = now; // The whole transaction happens at the time of its request or deed, however long the work takes.
        undoings.Clear();
        players.ForgetLoaded();
        updates.Forget();
        try
        {
            var result = work();
            Save();
            foreach (var (session, push) in updates.PushesAtOnce(players))
                Afterwards(() => session.Send(push, clock.Now));
            transaction.Commit();
            updates.CarryOver();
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

    /// <summary>
    /// Writes the players' documents that this transaction has changed, and notes the changes for the clients. No document may be
    /// changed after this.
    /// </summary>
    public void Save() => players.SaveLoaded().ForEach(updates.Note);

    /// <summary>Like <see cref="Save"/>, but players can be changed again after this, once they have been loaded again.</summary>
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

    private bool Try(string nameInLog, Action work)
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
            log.LogError(e, "{What} failed", nameInLog);
            database.NoteFailure(e);
            if (Database.IsOutage(e)) waitsUntil = clock.Steady + MillisecondsUntilRetry;
            return false;
        }
    }
}
