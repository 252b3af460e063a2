using System.Diagnostics;
using Yorunami.ServerRig;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>
/// Runs the real program with its own server, on a data folder that has an account and every download.
/// </summary>
internal sealed class InstalledGame : IDisposable
{
    private const int Port = 27410;
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly string folder = Directory.CreateTempSubdirectory("installed-").FullName;
    private readonly Process process;
    private readonly StreamReader log;
    private readonly Stopwatch watch;

    public InstalledGame()
    {
        Install();
        var program = Path.GetFullPath("../../Game/release/Yorunami.Game.dll", AppContext.BaseDirectory);
        var start = new ProcessStartInfo("dotnet", [program, "--data", folder, "--port", $"{Port}"]);
        log = new StreamReader(new FileStream(
            Path.Combine(Profile, "game.log"), FileMode.OpenOrCreate, FileAccess.Read, FileShare.ReadWrite));
        watch = Stopwatch.StartNew();
        process = Process.Start(start)!;
    }

    private string Profile => Path.Combine(folder, "profiles", "default");

    /// <summary>The seconds from the start of the process until its log has these words.</summary>
    public double SecondsUntil(string words)
    {
        while (watch.Elapsed < Patience && !process.HasExited)
        {
            while (log.ReadLine() is { } line)
                if (line.Contains(words)) return watch.Elapsed.TotalSeconds;
            Thread.Sleep(2);
        }

        return double.NaN;
    }

    public void Dispose()
    {
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        process.Dispose();
        log.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    // Has a player log in once, and puts what that has left into the data folder.
    private void Install()
    {
        using var server = new TestServer();
        using (var game = new Journey(server, Directory.CreateDirectory(Profile).FullName)) game.StartAs(Prepared.MidGame);
        server.Kill();
        var store = Directory.CreateDirectory(Path.Combine(folder, "server")).FullName;
        foreach (var file in Directory.GetFiles(server.Settings.StoreFolder))
            File.Copy(file, Path.Combine(store, Path.GetFileName(file)));
    }
}
