using System.Diagnostics;
using Yorunami.Client;
using Yorunami.ServerRig;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// The memory that the process holds after fifty soft restarts in a window, each as far as the home screen, beside what it
/// holds after ten.
/// </summary>
internal sealed class FiftyRestarts : Benchmark
{
    public override string Unit => "MB";
    public override Limit Limit => Limit.TimesBaseline(1.1);
    public override int Rounds => 1;

    public override double Ours() => MemoryAfter(restarts: 50);

    public override double Baseline() => MemoryAfter(restarts: 10);

    private static double MemoryAfter(int restarts)
    {
        using var server = new TestServer();
        using var installation = new Installation(server);
        installation.Play(game => game.StartAs(Prepared.PastTutorial));

        using var host = Windows.OpenHost(installation.DataFolder);
        _ = new MemoryLine(server);
        ClientProgram.Start();
        GoHome(host);
        for (var i = 0; i < restarts; i++)
        {
            GameInitialization.Restart();
            GoHome(host);
        }
        GC.Collect();
        GC.WaitForPendingFinalizers();
        host.Step();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return Math.Round(Process.GetCurrentProcess().WorkingSet64 / 1024.0 / 1024);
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
