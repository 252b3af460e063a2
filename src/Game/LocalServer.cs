using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>
/// Keeps the server of the game's own data folder running beside it: starts one as a child process whenever the folder has
/// none.
/// </summary>
internal sealed class LocalServer : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan Glance = TimeSpan.FromMilliseconds(20);

    private readonly GameSettings settings;
    private readonly string folder;
    private readonly CancellationTokenSource gameEnded = new();
    private readonly Stopwatch age = Stopwatch.StartNew();
    private readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false })
    {
        Timeout = TimeSpan.FromSeconds(2),
        MaxResponseContentBufferSize = 1000,
    };

    private readonly Task keeping;

    public LocalServer(GameSettings settings)
    {
        this.settings = settings;
        folder = settings.Server.DataFolder;
        Service = settings.Service;
        keeping = settings.PointsToLocalServer ? Task.Run(Keep) : Task.CompletedTask;
    }

    /// <summary>Where the server was found last: on other ports than the configured ones where somebody else has those.</summary>
    public ServiceConfiguration Service { get; private set; }

    public bool IsFound { get; private set; }

    /// <summary>The process id of the server that this game has started last.</summary>
    public int? ChildId { get; private set; }

    /// <summary>Gives up in the end: the game has its own box for a server that cannot be reached.</summary>
    public bool IsStarting => !keeping.IsCompleted && age.Elapsed < LongestStart && !IsFound;

    public void Dispose()
    {
        gameEnded.Cancel();
        Task.WaitAny(keeping);
        gameEnded.Dispose();
        http.Dispose();
    }

    private async Task Keep()
    {
        while (true)
        {
            if (ServerNote.Find(folder) is null) await RunChild();
            else await JoinOthers();
            await Task.Delay(Pause, gameEnded.Token);
        }
    }

    private async Task<int> RunChild()
    {
        using var child = Process.Start(ChildCommand())!;
        ChildId = child.Id;
        await using var lifeline = child.StandardInput;
        var end = child.WaitForExitAsync(gameEnded.Token);
        while (!end.IsCompleted && !(ServerNote.Find(folder) is { } note && await Answers(note)))
        {
            await Task.Delay(Glance, gameEnded.Token);
        }

        await end;
        IsFound = false;
        return child.ExitCode;
    }

    /// <summary>Plays with the server that another game of this folder has started, until that server has gone.</summary>
    private async Task JoinOthers()
    {
        var patience = Stopwatch.StartNew();
        while (ServerNote.Find(folder) is { } note)
        {
            if (await Answers(note)) await HoldOn();
            else if (patience.Elapsed > LongestStart) End(note);
            else await Task.Delay(Glance, gameEnded.Token);
        }
    }

    /// <summary>Else that server would leave with its own game whenever this one is between two connections.</summary>
    private async Task HoldOn()
    {
        try
        {
            using var line = new TcpClient($"{IPAddress.Loopback}", Service.Production.ServiceIp.port);
            await line.GetStream().CopyToAsync(Stream.Null, gameEnded.Token);
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            // Killed: it has gone all the same.
        }

        IsFound = false;
    }

    /// <summary>Whether it is that very server which answers on its port; then the game plays with it.</summary>
    private async Task<bool> Answers(ServerNote note)
    {
        try
        {
            var address = $"http://{IPAddress.Loopback}:{note.Port}{ServerNote.WordPath}";
            if (await http.GetStringAsync(address, gameEnded.Token) != note.Word) return false;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            gameEnded.Token.ThrowIfCancellationRequested();
            return false;
        }

        var isAsConfigured = note.Port == settings.Service.Production.Web.Port;
        Service = isAsConfigured ? settings.Service : settings.Service.MovedTo(note.Port);
        return IsFound = true;
    }

    // A stopped process keeps the folder locked, and nobody could play there again.
    private static void End(ServerNote note)
    {
        try
        {
            using Process silent = Process.GetProcessById(note.ProcessId), self = Process.GetCurrentProcess();
            if (silent.ProcessName != self.ProcessName) return;
            EngineLog.Warning($"The server of an earlier game no longer answers and is ended (process {note.ProcessId})");
            silent.Kill();
            silent.WaitForExit(Pause);
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException or Win32Exception)
        {
            EngineLog.Warning($"The server of an earlier game no longer answers: {error.Message}");
        }
    }

    private ProcessStartInfo ChildCommand()
    {
        var program = Environment.ProcessPath!;
        string[] assembly = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(LocalServer).Assembly.Location] : [];
        string[] whereItWas = Service == settings.Service ? [] : ["--port", $"{Service.Production.Web.Port}"];
        string[] arguments = [.. assembly, .. settings.ServerArguments, .. whereItWas];
        return new ProcessStartInfo(program, arguments) { RedirectStandardInput = true };
    }
}
