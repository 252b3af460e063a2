using System.Collections.Concurrent;

namespace Yorunami.ServerRig;

/// <summary>
/// Lends real seats to the servers of tests. All servers of the process share them. If none is free, one is made on the spot, so
/// that no test depends on how long that takes.
/// </summary>
public sealed class SharedSeats(string contentFolder) : ISeatSource
{
    private static readonly ConcurrentDictionary<string, Client.BattleSeats> Makers = [];
    private static readonly ConcurrentStack<IBattleSeat> Idle = new();

    private readonly List<IBattleSeat> lent = [];

    public bool Prepare(int count) => true;

    public IBattleSeat Take()
    {
        if (!Idle.TryPop(out var seat))
        {
            var maker = Makers.GetOrAdd(contentFolder, folder => new Client.BattleSeats(folder));
            seat = maker.Make();
        }

        lent.Add(seat);
        return seat;
    }

    public void GiveBack(IBattleSeat seat)
    {
        lent.Remove(seat);
        Idle.Push(seat);
    }

    /// <summary>Takes back all seats that are still lent, as from a server that was killed during a match.</summary>
    public void TakeAllBack() => lent.ToList().ForEach(GiveBack);
}
