using System.Diagnostics;
using Yorunami.Client;
using Yorunami.ServerRig;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// What fifty soft restarts in a window, each as far as the home screen, leave in the memory, beside what the game holds before
/// them. Ten others go first: they bring all that is kept on purpose.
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

    private static double Play(Func<WindowHost, double> measure)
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

    private static double HeldAfter(int restarts, WindowHost host)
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

    // Past the logo's and the title's shows, which would only cost time.
    private static void GoHome(WindowHost host)
    {
        WaitFor<LogoManager>(host);
        GameInitialization.GetInstance()!.gameInitializationLogic!.LogoClose();
        var title = WaitFor<StartUpSelect>(host);
        title.DelegateCallBack!();
        title.Close();
        WaitFor<MyPage>(host);
    }

    private static T WaitFor<T>(WindowHost host) where T : Component
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < TimeSpan.FromMinutes(1); host.Step())
        {
            if (SceneConstant.UIContainer?.GetInTree<T>() is not { } shown) continue;
            host.Step();
            return shown;
        }
        throw new TimeoutException($"No {typeof(T).Name} came");
    }
}
