namespace Yorunami.Server;

/// <summary>One request or deed, one transaction: over every document and row that it touches, or over none.</summary>
internal sealed class Transactions(Database database, PlayerStore players, Updates updates, GameClock clock, ILogger log)
{
    private readonly List<Action> afterwards = [];

    /// <summary>What follows once the change is stored and answered, such as pushes. A refusal drops it.</summary>
    public void Afterwards(Action action) => afterwards.Add(action);

    /// <summary>Nothing stays of work that throws. <see cref="RunAfterwards"/> is due once it has been answered.</summary>
    public T Run<T>(long now, Func<T> work)
    {
        clock.Now = now;
        try
        {
            using var transaction = database.Begin();
            var result = work();
            Save();
            transaction.Commit();
            updates.Publish();
            return result;
        }
        catch
        {
            afterwards.Clear();
            throw;
        }
        finally
        {
            players.ForgetLoaded();
            updates.Forget();
        }
    }

    /// <summary>Writes the documents that were loaded and have changed. They are not to be changed after this.</summary>
    public void Save() => players.SaveLoaded().ForEach(updates.Note);

    public void RunAfterwards()
    {
        List<Action> due = [.. afterwards];
        afterwards.Clear();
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
}
