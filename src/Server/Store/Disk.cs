namespace Yorunami.Server;

/// <summary>
/// Knows which commits have reached the disk, where no power cut can undo them. Clients only hear of a change after that. A flush
/// takes some milliseconds. Meanwhile other requests are served, and all of them that wait for the disk share the next flush.
/// </summary>
/// <param name="flush">Brings everything to the disk that has been committed before the call.</param>
internal sealed class Disk(Action flush)
{
    private readonly Lock use = new();
    private List<Action<bool>> waiting = [];
    private bool isFlushing;
    private long committed, flushed;

    /// <summary>The number of the latest commit, counted from 1.</summary>
    public long Latest => Interlocked.Read(ref committed);

    public bool Has(long commit) => Interlocked.Read(ref flushed) >= commit;

    public void NoteCommit() => Interlocked.Increment(ref committed);

    /// <summary>Begins a flush unless one is under way, and calls back after the flush that covers all commits so far.</summary>
    /// <param name="next">Called on another thread. Its argument says whether the flush has succeeded.</param>
    public void Await(Action<bool> next)
    {
        lock (use)
        {
            waiting.Add(next);
            if (isFlushing) return;
            isFlushing = true;
        }

        // "Unsafe" only means that the other thread doesn't take over the AsyncLocal values of this one.
        ThreadPool.UnsafeQueueUserWorkItem(_ => FlushWhileAwaited(), null);
    }

    private void FlushWhileAwaited()
    {
        while (TakeWaiting() is { Count: > 0 } due)
        {
            var isSafe = TryFlush();
            due.ForEach(next => next(isSafe));
        }
    }

    private List<Action<bool>> TakeWaiting()
    {
        lock (use)
        {
            var due = waiting;
            waiting = [];

            // If nobody waits any more, FlushWhileAwaited ends.
            isFlushing = due.Count > 0;
            return due;
        }
    }

    private bool TryFlush()
    {
        var latest = Latest;
        try
        {
            flush();
            Interlocked.Exchange(ref flushed, latest);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
