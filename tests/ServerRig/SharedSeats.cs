using System.Collections.Concurrent;

namespace Yorunami.ServerRig;

/// <summary>
/// Real seats for a test's server. One that is missing is made on the spot, so that no test depends on how long that takes;
/// and all servers of the process share them.
/// </summary>
public sealed class SharedSeats(string contentFolder) : ISeatSource
{
    private static readonly ConcurrentDictionary<string, Client.BattleSeats> Makers = [];
    private static readonly ConcurrentStack<IBattleSeat> Idle = new();

    private readonly List<IBattleSeat> lent = [];

    public bool HasFree(int count) => true;

    public IBattleSeat Take()
    {
        lent.Add(Idle.TryPop(out var seat) ? seat : Makers.GetOrAdd(contentFolder, folder => new Client.BattleSeats(folder)).Make());
        return lent[^1];
    }

    public void GiveBack(IBattleSeat seat)
    {
        lent.Remove(seat);
        Idle.Push(seat);
    }

    /// <summary>From a server that was killed in a match.</summary>
    public void TakeAllBack() => lent.ToList().ForEach(GiveBack);
}
