namespace Yorunami.Bench;

/// <summary>
/// The time that the server takes for 2,000 requests that change something, from fifty connections. The baseline is as many
/// keep-alive probes.
/// </summary>
internal sealed class TwoThousandRequests : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1000);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var load = new ServerLoad();

        // The compiler needs that many before it has improved all code on the way.
        load.Save(10_000);
        return Timing.Milliseconds(() => load.Save(2000), samples: 7);
    }

    public override double Baseline()
    {
        using var load = new ServerLoad();
        return Timing.Milliseconds(() => load.Probe(2000), samples: 7);
    }
}
