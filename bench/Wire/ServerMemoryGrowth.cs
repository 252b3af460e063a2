namespace Yorunami.Bench;

/// <summary>How much the server's heap grows over 30,000 requests. The baseline is as many keep-alive probes.</summary>
internal sealed class ServerMemoryGrowth : Benchmark
{
    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(2);
    public override int Rounds => 1;

    public override double Ours() => Growth((load, requests) => load.Save(requests));

    public override double Baseline() => Growth((load, requests) => load.Probe(requests));

    private static double Growth(Action<ServerLoad, int> run)
    {
        using var load = new ServerLoad();
        run(load, 10_000);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        run(load, 30_000);
        return (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6;
    }
}
