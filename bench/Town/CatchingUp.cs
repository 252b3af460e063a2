using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time of a login after a pause, in which the town has to catch up on some days. The player has ten friends there. The
/// baseline is a login without a pause.
/// </summary>
internal abstract class CatchingUp(int days) : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(2000);

    public override double Ours() => LoginAfter(days);

    public override double Baseline() => LoginAfter(0);

    private static double LoginAfter(int days)
    {
        using var server = new TestServer(townspeople: Townspeople.Lively);
        var account = server.Prepare(Prepared.MidGame, draft => Neighbours.BefriendTheFirst(draft, 10));
        server.Kill();
        server.Now += TimeSpan.FromDays(days);
        server.Start();
        return Timing.Once(() => new BareClient(server).LogIn(account.PlayerId, account.Code));
    }
}

internal sealed class AWeekCaughtUp() : CatchingUp(7);

internal sealed class AYearCaughtUp() : CatchingUp(365);
