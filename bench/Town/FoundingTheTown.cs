using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>A very first start, cold, until the townspeople have lived their first week; beside one without them.</summary>
internal sealed class FoundingTheTown : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(2000);

    public override double Ours() => Timing.Once(() => new TestServer(townspeople: Townspeople.Lively).Dispose());

    public override double Baseline() => Timing.Once(() => new TestServer().Dispose());
}
