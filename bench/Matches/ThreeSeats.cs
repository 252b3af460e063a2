using Microsoft.Extensions.Logging.Abstractions;
using Yorunami.Client;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// Loads the seats for townspeople that one person's match of two against two needs, as the game's server does it.
/// </summary>
internal static class ThreeSeats
{
    public const int Count = 3;

    /// <summary>Loads the seats, and returns once all are ready.</summary>
    public static SeatPool Load()
    {
        var pool = new SeatPool(new BattleSeats(TestServer.PackedContent).Make, NullLogger.Instance);
        return SpinWait.SpinUntil(() => pool.Prepare(Count), TimeSpan.FromMinutes(1)) ? pool : throw new TimeoutException();
    }
}
