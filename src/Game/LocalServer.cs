using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>
/// Keeps the server of the game's own data folder running beside it: starts one as a child process whenever the folder has
/// none.
/// </summary>
internal sealed class LocalServer : IServerKeeper, IDisposable
{
    private const int MostUnanswered = 6;

    // The exit code of a process that was ended from outside.
    private const int Killed = 128 + 9;

    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan PauseAfterTrouble = TimeSpan.FromSeconds(25);

    // A busy machine takes its time, and a game that went on earlier would never hear why there is no server.
    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan Glance = TimeSpan.FromMilliseconds(20);

    private readonly GameSettings settings;
    private readonly string folder;
    private readonly CancellationTokenSource gameEnded = new();
    private readonly SemaphoreSlim askedAgain = new(0);
    private readonly Stopwatch sinceLost = Stopwatch.StartNew();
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

    public ServerTrouble Trouble { get; private set; }

    /// <summary>Gives up in the end: the game has its own box for a server that cannot be reached.</summary>
    public bool IsStarting =>
        !keeping.IsCompleted && !IsFound && Trouble == ServerTrouble.None && sinceLost.Elapsed < LongestStart;

    /// <summary>The host does so too, with all that it was provided with.</summary>
    public void Dispose()
    {
        if (gameEnded.IsCancellationRequested) return;
        gameEnded.Cancel();
        Task.WaitAny(keeping);
        gameEnded.Dispose();
        askedAgain.Dispose();
        http.Dispose();
    }

    public void TryAgain()
    {
        Trouble = ServerTrouble.None;
        sinceLost.Restart();
        askedAgain.Release();
    }

    private async Task Keep()
    {
        while (true)
        {
            try
            {
                Trouble = ServerNote.Find(folder) is null ? await RunChild() : await JoinOthers();
                if (Trouble == ServerTrouble.FolderInUse) EngineLog.Warning($"Another server has {folder} open, and doesn't answer.");
            }
            catch (Exception error) when (!gameEnded.IsCancellationRequested)
            {
                // Whatever it was, a game without its keeper would never have a server again.
                EngineLog.Exception(error, nameof(LocalServer));
            }

            if (IsFound) sinceLost.Restart();
            IsFound = false;
            await askedAgain.WaitAsync(Trouble == ServerTrouble.None ? Pause : PauseAfterTrouble, gameEnded.Token);
        }
    }

    /// <returns>Why the child could not start, once it has ended.</returns>
    private async Task<ServerTrouble> RunChild()
    {
        using var child = Process.Start(ChildCommand())!;
        ChildId = child.Id;
        child.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is { } complaint) EngineLog.Warning(complaint);
        };
        child.BeginErrorReadLine();
        await using var lifeline = child.StandardInput;
        var end = child.WaitForExitAsync(gameEnded.Token);
        while (!end.IsCompleted && !(ServerNote.Find(folder) is { } note && await Answers(note)))
            await Task.Delay(Glance, gameEnded.Token);
        await WatchOver(end);

        var patience = child.ExitCode switch
        {
            // Another game's child was quicker: there is a server to join, unless its note stays away.
            (int)ServerTrouble.FolderInUse => LongestSilence,

            // By another game, perhaps, that had waited too long for it.
            Killed => LongestStart,
            _ => TimeSpan.Zero,
        };
        if (IsFound || ServerNote.Find(folder) is not null || sinceLost.Elapsed < patience) return ServerTrouble.None;
        return Enum.IsDefined((ServerTrouble)child.ExitCode) ? (ServerTrouble)child.ExitCode : ServerTrouble.Unknown;
    }

    /// <summary>Plays with the server that another game of this folder has started, until that server has gone.</summary>
    private async Task<ServerTrouble> JoinOthers()
    {
        var silence = Stopwatch.StartNew();
        while (ServerNote.Find(folder) is { } note)
        {
            if (await Answers(note))
            {
                await HoldOn();
                break;
            }

            if (silence.Elapsed > LongestSilence) return await End(note) ? ServerTrouble.None : ServerTrouble.FolderInUse;
            await Task.Delay(Glance, gameEnded.Token);
        }

        return ServerTrouble.None;
    }

    /// <summary>Else that server would leave with its own game whenever this one is between two connections.</summary>
    private async Task HoldOn()
    {
        try
        {
            using var line = new TcpClient($"{IPAddress.Loopback}", Service.Production.ServiceIp.port);
            await WatchOver(line.GetStream().CopyToAsync(Stream.Null, gameEnded.Token));
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            // Killed: it has gone all the same.
        }
    }

    /// <summary>Until the server has gone. One that no longer answers is ended, or the game could only wait.</summary>
    private async Task WatchOver(Task end)
    {
        // Counted, not measured: after the machine's sleep it needs a moment.
        for (var unanswered = 0; unanswered < MostUnanswered && !end.IsCompleted;)
        {
            await Task.WhenAny(end, Task.Delay(BetweenLooks, gameEnded.Token));
            if (!end.IsCompleted) unanswered = ServerNote.Find(folder) is { } note && await Answers(note) ? 0 : unanswered + 1;
        }

        if (!end.IsCompleted && ServerNote.Find(folder) is { } silent) await End(silent);
        await end;
    }

    /// <summary>Whether it is that very server which answers on its port; then the game plays with it.</summary>
    private async Task<bool> Answers(ServerNote note)
    {
        try
        {
            var address = $"http://{IPAddress.Loopback}:{note.Port}{ServerNote.WordPath}";
            if (await http.GetStringAsync(address, gameEnded.Token) != note.Word) return false;
        }
        catch (Exception error) when (error is HttpRequestException or IOException or TaskCanceledException)
        {
            gameEnded.Token.ThrowIfCancellationRequested();
            return false;
        }

        if (note.Port == settings.Service.Production.Web.Port) Service = settings.Service;
        else if (note.Port != Service.Production.Web.Port) Service = settings.Service.MovedTo(note.Port);
        Trouble = ServerTrouble.None;
        return IsFound = true;
    }

    /// <summary>A stopped process keeps the folder locked, and nobody could play there again.</summary>
    /// <returns>Whether the folder is free of it; another game may have been quicker.</returns>
    private async Task<bool> End(ServerNote note)
    {
        EngineLog.Warning($"The server no longer answers (process {note.ProcessId})");
        try
        {
            using Process silent = Process.GetProcessById(note.ProcessId), self = Process.GetCurrentProcess();
            if (silent.ProcessName == self.ProcessName) silent.Kill();
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException or Win32Exception)
        {
            // It has gone already, or is somebody else's.
        }

        // The process itself may stay, though dead, for as long as the game that started it is stopped too.
        for (var wait = Stopwatch.StartNew(); ServerNote.Find(folder) == note; await Task.Delay(Glance, gameEnded.Token))
            if (wait.Elapsed > LongestSilence) return false;

        return true;
    }

    private ProcessStartInfo ChildCommand()
    {
        var program = Environment.ProcessPath!;
        string[] assembly = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [typeof(LocalServer).Assembly.Location] : [];
        string[] whereItWas = Service == settings.Service ? [] : ["--port", $"{Service.Production.Web.Port}"];
        string[] arguments = [.. assembly, .. settings.ServerArguments, .. whereItWas];
        return new ProcessStartInfo(program, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardError = true,
            Environment = { [GameSettings.AttendedVariable] = "true" },
        };
    }
}
