using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Yorunami.Game;

/// <summary>Keeps a server running beside the game: starts one as a child process whenever nobody answers on its port.</summary>
internal sealed class LocalServer : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.5);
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

    /// <summary>The process id of the server that this game has started last.</summary>
    public int? ChildId { get; private set; }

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
            var cannotStart = !await HoldOnToOthers() && await RunChild() == ServerProgram.CannotStart;

            // Another game's child may have been quicker.
            await Task.Delay(cannotStart && !await HoldOnToOthers() ? LongestStart : Pause, gameEnded.Token);
        }
    }

    /// <summary>
    /// Stays connected to a server that someone else has started, which else would leave with its own game whenever
    /// this one is between two connections.
    /// </summary>
    /// <returns>Once that server has gone; false when there is none.</returns>
    private async Task<bool> HoldOnToOthers()
    {
        using var line = Connect(settings.Service.Production.ServiceIp.port);
        if (line is null) return false;
        try
        {
            await line.GetStream().CopyToAsync(Stream.Null, gameEnded.Token);
        }
        catch (IOException)
        {
            // Killed: it has gone all the same.
        }

        return true;
    }

    private async Task<int> RunChild()
    {
        using var child = Process.Start(ChildCommand())!;
        ChildId = child.Id;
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
        using var line = Connect(settings.Service.Production.Web.Port);
        return line is not null;
    }

    private static TcpClient? Connect(int port)
    {
        try
        {
            return new TcpClient($"{IPAddress.Loopback}", port);
        }
        catch (SocketException)
        {
            return null;
        }
    }
}
