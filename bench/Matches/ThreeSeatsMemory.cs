using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The resident memory that three seats for townspeople take in a running server. The baseline is that server's own.
/// </summary>
internal sealed class ThreeSeatsMemory : Benchmark
{
    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(70);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var server = StartServer();
        return Growth(ThreeSeats.Load);
    }

    public override double Baseline()
    {
        TestServer server = null!;
        var growth = Growth(() => server = StartServer());
        server.Dispose();
        return growth;
    }

    private static TestServer StartServer()
    {
        var server = new TestServer();
        server.Prepare(Prepared.MidGame);
        return server;
    }

    // The megabytes by which the resident memory grows when something is made.
    private static double Growth(Func<object> make)
    {
        var before = Resident();
        var made = make();
        var after = Resident();
        GC.KeepAlive(made);
        return (after - before) / 1e6;
    }

    private static long Resident()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return Environment.WorkingSet;
    }
}
