using System.Diagnostics;
using Yorunami.Client;
using Yorunami.ServerRig;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// How much the memory grows over fifty soft restarts in a window, each up to the home screen. Ten others go first, after which
/// all is there that the game keeps on purpose. The baseline is the memory that it holds then.
/// </summary>
internal sealed class FiftyRestarts : Benchmark
{
    private const int First = 10, Counted = 50;

    public override string Unit => "MB";
    public override Limit Limit => Limit.Absolute(30);
    public override int Rounds => 1;

    public override double Ours() => Play(host =>
    {
        var before = HeldAfter(First, host);
        return Math.Round(HeldAfter(Counted, host) - before);
    });

    public override double Baseline() => Play(host => Math.Round(HeldAfter(First, host)));

    private static double Play(Func<RealTimeHost, double> measure)
    {
        using var server = new TestServer();
        using var installation = new Installation(server);
        installation.Play(game => game.StartAs(Prepared.PastTutorial));

        using var host = Windows.OpenHost(installation.ProfileFolder);
        _ = new MemoryLine(server);
        ClientProgram.Start();
        GoHome(host);
        return measure(host);
    }

    // The megabytes that the process has to itself after so many restarts.
    private static double HeldAfter(int restarts, RealTimeHost host)
    {
        for (var i = 0; i < restarts; i++)
        {
            GameInitialization.Restart();
            GoHome(host);
        }

        GC.Collect();
        GC.WaitForPendingFinalizers();
        host.Step();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return OwnMemory.Megabytes;
    }

    // Goes to the home screen, and cuts the shows of the logo and the title short to save time.
    private static void GoHome(RealTimeHost host)
    {
        WaitFor<LogoManager>(host);
        GameInitialization.GetInstance()!.gameInitializationLogic!.LogoClose();
        var title = WaitFor<StartUpSelect>(host);
        title.DelegateCallBack!();
        title.Close();
        WaitFor<MyPage>(host);
    }

    private static T WaitFor<T>(RealTimeHost host) where T : Component
    {
        var watch = Stopwatch.StartNew();
        while (watch.Elapsed < TimeSpan.FromMinutes(1))
        {
            var shown = SceneConstant.UIContainer?.GetInTree<T>();
            host.Step();
            if (shown is not null) return shown;
        }

        throw new TimeoutException($"No {typeof(T).Name} came");
    }
}
