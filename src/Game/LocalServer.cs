using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Yorunami.Client;
using Yorunami.Engine;

namespace Yorunami.Game;

/// <summary>
/// Keeps a server running for the game's own data folder. If no other game has started a server there, this class starts one,
/// as a child process. A running server leaves a note in the folder, which tells its port.
/// </summary>
internal sealed class LocalServer : IServerKeeper, IDisposable
{
    private const string Runtime = "dotnet";

    private const int UnansweredChecksBeforeKill = 6;

    private const int ExitCodeOfKilled = 128 + 9;

    private static readonly TimeSpan RetryPause = TimeSpan.FromSeconds(0.5), RetryPauseAfterTrouble = TimeSpan.FromSeconds(25);

    // How long the game waits until another game's server answers for the first time, or until a killed server has ended.
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);

    private static readonly TimeSpan BetweenChecksOfRunning = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan BetweenChecksWhileWaiting = TimeSpan.FromMilliseconds(20);

    // How long the game waits for a server to start. A busy machine may need that long. After this wait the game looks once
    // whether the server can't start, and tells the player why.
    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(2);

    private readonly GameSettings settings;
    private readonly string folder;
    private readonly CancellationTokenSource gameEnded = new();
    private readonly SemaphoreSlim askedAgain = new(0);

    // How long there has been no server, counted from the start of the game or the end of the last server. When the player asks
    // for another attempt, the time begins anew.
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
        folder = settings.Server.StoreFolder;
        Service = settings.Service;
        keeping = settings.PointsToLocalServer ? Task.Run(KeepServerRunning) : Task.CompletedTask;
    }

    /// <summary>The addresses of the server that was found last. If the usual ports are taken, it uses others.</summary>
    public ServiceConfiguration Service { get; private set; }

    /// <summary>Whether there is a server that answers.</summary>
    public bool IsFound { get; private set; }

    /// <summary>The process id of the last server that this game has started, or null if it has started none.</summary>
    public int? ChildId { get; private set; }

    public ServerTrouble Trouble { get; private set; }

    public bool IsStarting =>
        !keeping.IsCompleted && !IsFound && Trouble == ServerTrouble.None && sinceLost.Elapsed < LongestStart;

    /// <summary>Stops looking after the server. The host calls this too, so a second call does nothing.</summary>
    public void Dispose()
    {
        if (gameEnded.IsCancellationRequested) return;

        gameEnded.Cancel();

        // Wait would throw an exception, because the task is cancelled. WaitAny doesn't.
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

    private async Task KeepServerRunning()
    {
        while (true)
        {
            try
            {
                Trouble = ServerNote.Find(folder) is null ? await RunChild() : await JoinOtherServer();
                if (Trouble == ServerTrouble.FolderInUse)
                    EngineLog.Warning($"Another server has {folder} open, and doesn't answer.");
            }
            catch (Exception error) when (!gameEnded.IsCancellationRequested)
            {
                // Whatever has gone wrong, this loop must go on. Without it the game would never have a server again.
                EngineLog.Exception(error, nameof(LocalServer));
            }

            if (IsFound) sinceLost.Restart();
            IsFound = false;

            // The player can cut the pause short.
            var pause = Trouble == ServerTrouble.None ? RetryPause : RetryPauseAfterTrouble;
            await askedAgain.WaitAsync(pause, gameEnded.Token);
        }
    }

    // Starts a server, and watches over it until it has ended. Returns why the server couldn't start. If it ran, or if another
    // attempt may succeed, this returns None.
    private async Task<ServerTrouble> RunChild()
    {
        using var child = Process.Start(ChildCommand())!;
        ChildId = child.Id;
        child.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is { } complaint) EngineLog.Warning(complaint);
        };
        child.BeginErrorReadLine();

        // By this stream the server notices that the game has ended. The stream closes even if the game is killed.
        await using var lifeline = child.StandardInput;
        var end = child.WaitForExitAsync(gameEnded.Token);
        while (!end.IsCompleted)
        {
            var hasStarted = await TryFind();
            if (hasStarted) break;
            await Task.Delay(BetweenChecksWhileWaiting, gameEnded.Token);
        }

        await WatchOver(end);
        var hasAnswered = IsFound;
        if (hasAnswered) return ServerTrouble.None;

        // If another game's server runs by now, the next attempt joins it.
        if (ServerNote.Find(folder) is not null) return ServerTrouble.None;

        // With some exit codes, the next attempt may succeed. These count as trouble only if there has been no server for long.
        var longestWithoutServer = child.ExitCode switch
        {
            // Another game's server was quicker to take the folder. It can be joined as soon as it has left its note.
            (int)ServerTrouble.FolderInUse => LongestSilence,

            // Perhaps another game has killed the server after waiting too long for an answer. The next server may take as long
            // to start as any other.
            ExitCodeOfKilled => LongestStart,
            _ => TimeSpan.Zero,
        };
        if (sinceLost.Elapsed < longestWithoutServer) return ServerTrouble.None;

        var trouble = (ServerTrouble)child.ExitCode;
        return Enum.IsDefined(trouble) ? trouble : ServerTrouble.Unknown;
    }

    // Plays with the server that another game of this folder has started, until that server has ended. Returns FolderInUse if it
    // neither answers nor can be killed.
    private async Task<ServerTrouble> JoinOtherServer()
    {
        var silence = Stopwatch.StartNew();
        while (ServerNote.Find(folder) is { } note)
        {
            if (await TryFind(note))
            {
                await StayConnected();
                return ServerTrouble.None;
            }

            if (silence.Elapsed > LongestSilence)
            {
                var hasEnded = await TryKill(note);
                return hasEnded ? ServerTrouble.None : ServerTrouble.FolderInUse;
            }

            await Task.Delay(BetweenChecksWhileWaiting, gameEnded.Token);
        }

        return ServerTrouble.None;
    }

    // Keeps a connection to another game's server until that server has ended. When the other game ends, the server goes on only
    // if somebody is connected.
    private async Task StayConnected()
    {
        try
        {
            using var connection = new TcpClient($"{IPAddress.Loopback}", Service.Production.ServiceIp.port);
            await WatchOver(connection.GetStream().CopyToAsync(Stream.Null, gameEnded.Token));
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            // The server has ended, for example because it was killed. So the connection broke, or couldn't be made.
        }
    }

    // A server that no longer answers is killed, since it keeps the folder locked, and no other server could start there.
    private async Task WatchOver(Task end)
    {
        // Attempts are counted instead of seconds, because the server may need a moment after the machine has slept.
        var unanswered = 0;
        while (unanswered < UnansweredChecksBeforeKill && !end.IsCompleted)
        {
            await Task.WhenAny(end, Task.Delay(BetweenChecksOfRunning, gameEnded.Token));
            if (end.IsCompleted) break;

            var hasAnswered = await TryFind();
            unanswered = hasAnswered ? 0 : unanswered + 1;
        }

        if (!end.IsCompleted && ServerNote.Find(folder) is { } silent) await TryKill(silent);

        // If the server couldn't be killed, this may wait for as long as the game runs.
        await end;
    }

    private async Task<bool> TryFind() => ServerNote.Find(folder) is { } note && await TryFind(note);

    private async Task<bool> TryFind(ServerNote note)
    {
        try
        {
            // Another program may have taken the port. It doesn't know the word in the server's note.
            var address = $"http://{IPAddress.Loopback}:{note.Port}{ServerNote.WordPath}";
            var word = await http.GetStringAsync(address, gameEnded.Token);
            if (word != note.Word) return false;
        }
        catch (Exception error) when (error is HttpRequestException or IOException or TaskCanceledException)
        {
            gameEnded.Token.ThrowIfCancellationRequested();
            return false;
        }

        // The client takes a new configuration object as a sign that the server has moved. So one is made only for a new port.
        if (note.Port == settings.Service.Production.ResourceServer.Port) Service = settings.Service;
        else if (note.Port != Service.Production.ResourceServer.Port) Service = settings.Service.MovedTo(note.Port);
        Trouble = ServerTrouble.None;
        IsFound = true;
        return true;
    }

    // Returns whether the folder is free of that server. Another game may already have started the next one.
    private async Task<bool> TryKill(ServerNote note)
    {
        EngineLog.Warning($"The server no longer answers (process {note.ProcessId})");
        try
        {
            // The server may have ended long ago, and another program may have its process id now.
            using var noted = Process.GetProcessById(note.ProcessId);
            if (noted.ProcessName == Runtime) noted.Kill();
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException or Win32Exception)
        {
            // The process has ended already, or belongs to somebody else.
        }

        // A note is found only while its server runs. The list of processes doesn't tell this as surely: a process that has ended
        // can still be listed.
        var wait = Stopwatch.StartNew();
        while (ServerNote.Find(folder) == note)
        {
            if (wait.Elapsed > LongestSilence) return false;
            await Task.Delay(BetweenChecksWhileWaiting, gameEnded.Token);
        }

        return true;
    }

    private ProcessStartInfo ChildCommand()
    {
        List<string> arguments = [typeof(LocalServer).Assembly.Location, .. settings.ServerArguments];

        // A new server takes the ports of the server before it. If the player has given a --port too, the last --port counts.
        if (Service != settings.Service) arguments.AddRange(["--port", $"{Service.Production.ResourceServer.Port}"]);
        return new ProcessStartInfo(Runtime, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardError = true,
            Environment = { [GameSettings.AttendedVariable] = "true" },
        };
    }
}
