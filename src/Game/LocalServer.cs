using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Yorunami.Game;

/// <summary>Keeps a server running beside the game: starts one as a child process whenever nobody answers on its port.</summary>
internal sealed class LocalServer : IDisposable
{
    private static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(15);

    private readonly GameSettings settings;
    private readonly CancellationTokenSource gameEnded = new();
    private readonly Stopwatch age = Stopwatch.StartNew();
    private readonly Task keeping;

    public LocalServer(GameSettings settings)
    {
        this.settings = settings;
        keeping = settings.PointsToLocalServer ? Task.Run(Keep) : Task.CompletedTask;
    }

    /// <summary>Gives up in the end: the game has its own box for a server that cannot be reached.</summary>
    public bool IsStarting => !keeping.IsCompleted && age.Elapsed < LongestStart && !Answers();

    public void Dispose()
    {
        gameEnded.Cancel();
        Task.WaitAny(keeping);
        gameEnded.Dispose();
    }

    private async Task Keep()
    {
        while (true)
        {
            var arePortsTaken = !Answers() && await RunChild() == ServerProgram.PortsTaken;
            await Task.Delay(arePortsTaken ? LongestStart : CheckInterval, gameEnded.Token);
        }
    }

    private async Task<int> RunChild()
    {
        using var child = Process.Start(ChildCommand())!;
        await using var lifeline = child.StandardInput;
        await child.WaitForExitAsync(gameEnded.Token);
        return child.ExitCode;
    }

    private ProcessStartInfo ChildCommand()
    {
        var program = Environment.ProcessPath!;
        string[] assembly = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(LocalServer).Assembly.Location] : [];
        return new ProcessStartInfo(program, [.. assembly, .. settings.ServerArguments]) { RedirectStandardInput = true };
    }

    private bool Answers()
    {
        try
        {
            using var probe = new TcpClient();
            probe.Connect(IPAddress.Loopback, settings.Service.Production.Web.Port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
