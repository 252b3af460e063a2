using System.Collections.Concurrent;

namespace Yorunami.Server;

/// <summary>Loads seats in the background as they are asked for, and uses them again.</summary>
public sealed class SeatPool(Func<IBattleSeat> load, ILogger log) : ISeatSource
{
    /// <summary>Two matches of one person each.</summary>
    public const int Most = 6;

    private readonly ConcurrentQueue<IBattleSeat> free = new();
    private int ordered, lent;

    public TimeSpan PauseAfterFailure { get; init; } = TimeSpan.FromSeconds(10);

    public bool HasFree(int count)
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
            Thread.Sleep(PauseAfterFailure);
            Interlocked.Decrement(ref ordered);
        }
    }
}
