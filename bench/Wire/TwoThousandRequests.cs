namespace Yorunami.Bench;

/// <summary>The time for 2,000 stored changes from fifty connections, beside as many keep-alive probes.</summary>
internal sealed class TwoThousandRequests : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1000);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var load = new ServerLoad();

        // The compiler has not settled on so long a path before that many.
        load.Save(10_000);
        return Timing.Milliseconds(() => load.Save(2000), samples: 7);
    }

    public override double Baseline()
    {
        using var load = new ServerLoad();
        return Timing.Milliseconds(() => load.Probe(2000), samples: 7);
    }
}
