using System.Collections.Concurrent;

namespace Yorunami.Server;

/// <summary>Keeps the seats for townspeople. They are loaded in the background when they are asked for, and used again.</summary>
public sealed class SeatPool(Func<IBattleSeat> load, ILogger log) : ISeatSource
{
    /// <summary>The most seats that are loaded: enough for two matches in which one person plays with townspeople.</summary>
    public const int Most = 6;

    private readonly ConcurrentQueue<IBattleSeat> free = new();

    // How many seats have been loaded or are being loaded. The threads that load them change this, too.
    private int ordered;

    // How many seats are in use. Only the server changes this, and never from two threads at once.
    private int lent;

    public TimeSpan PauseAfterFailure { get; init; } = TimeSpan.FromSeconds(10);

    public bool Prepare(int count)
    {
        while (Volatile.Read(ref ordered) < Math.Min(lent + count, Most))
        {
            Interlocked.Increment(ref ordered);
            Task.Factory.StartNew(Load, TaskCreationOptions.LongRunning);
        }

        return free.Count >= count;
    }

    public IBattleSeat Take()
    {
        lent++;
        return free.TryDequeue(out var seat) ? seat : throw new InvalidOperationException("No seat is free.");
    }

    public void GiveBack(IBattleSeat seat)
    {
        lent--;
        free.Enqueue(seat);
    }

    private void Load()
    {
        try
        {
            free.Enqueue(load());
        }
        catch (Exception e)
        {
            log.LogError(e, "A seat for the townspeople's matches cannot be loaded");

            // Until the pause is over, this one still counts as ordered, so that Prepare doesn't try again at once.
            Thread.Sleep(PauseAfterFailure);
            Interlocked.Decrement(ref ordered);
        }
    }
}
