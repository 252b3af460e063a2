using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time of a server's very first start, in which the townspeople live their first week. The baseline is a start without them.
/// </summary>
internal sealed class FoundingTheTown : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(2000);

    public override double Ours() => Timing.Once(() => new TestServer(townspeople: Townspeople.Lively).Dispose());

    public override double Baseline() => Timing.Once(() => new TestServer().Dispose());
}
