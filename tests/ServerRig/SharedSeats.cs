using System.Collections.Concurrent;

namespace Yorunami.ServerRig;

/// <summary>
/// Real seats for a test's server. One that is missing is loaded on the spot, so that no test depends on how long that takes;
/// and all servers of the process share them, since a load context is never freed.
/// </summary>
public sealed class SharedSeats(string contentFolder) : ISeatSource
{
    // By name: the rig must not bring the client along.
    private const string SeatClass = "Yorunami.Client.BattleSeat, Yorunami.Client";

    private static readonly ConcurrentStack<IBattleSeat> Idle = new();

    private readonly List<IBattleSeat> lent = [];

    public bool HasFree(int count) => true;

    public IBattleSeat Take()
    {
        lent.Add(Idle.TryPop(out var seat) ? seat : SeatContext.Load(SeatClass, contentFolder));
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
