namespace Yorunami.Server;

/// <summary>
/// Knows what a power cut could still take. Nothing is told to a client before the disk has it; getting it there lasts some
/// milliseconds, in which others are served, and all that wait share the next flush.
/// </summary>
/// <param name="flush">Brings to the disk what has been committed before it is called.</param>
internal sealed class Disk(Action flush)
{
    private readonly Lock use = new();
    private List<Action<bool>> waiting = [];
    private bool isFlushing;
    private long committed, flushed;

    /// <summary>The number of the last commit.</summary>
    public long Latest => Interlocked.Read(ref committed);

    public bool Has(long commit) => Interlocked.Read(ref flushed) >= commit;

    /// <summary>In the server's turn.</summary>
    public void NoteCommit() => Interlocked.Increment(ref committed);

    /// <param name="next">Follows on another thread, and hears whether the disk has what had been committed by now.</param>
    public void Await(Action<bool> next)
    {
        lock (use)
        {
            waiting.Add(next);
            if (isFlushing) return;
            isFlushing = true;
        }

        ThreadPool.UnsafeQueueUserWorkItem(_ => FlushWhileAwaited(), null);
    }

    private void FlushWhileAwaited()
    {
        while (TakeWaiting() is [_, ..] due)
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
