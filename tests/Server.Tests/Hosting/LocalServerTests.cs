/*
 * Starts LocalServer objects, which stand for running games, and checks how they launch, share,
 * replace and outlive the server process of a data folder. A game either has started the server
 * itself, and then has a ChildId, or uses one that it found through the note in the folder. The
 * tests kill or stop these processes with signals and wait for the game's IsFound, Trouble or
 * ChildId to change. Dispose waits until the servers have withdrawn their notes before it deletes
 * the folders.
 */
using System.Diagnostics;
using Yorunami.Game;
using static Yorunami.Protocol.ApiInfoCode;

namespace Yorunami.Server.Tests;

/// <summary>The server that a game starts as its child process, and keeps running.</summary>
public sealed class LocalServerTests : IDisposable
{
    /// <summary>
    /// An upper limit for a wait, not a pause: the waits end as soon as their condition holds.
    /// </summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly ServiceConfiguration service = SocketClient.OnFreePorts();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("server-");

    // The note in which the running server says how it can be found, or null.
    private ServerNote? NoteOfServer => ServerNote.Find(Path.Combine(data.FullName, "server"));

    public void Dispose()
    {
        // Looks in subfolders too, since a game may have been started in a folder of its own, such
        // as elsewhere. Deleting the data under a running server would disturb it.
        var folders = data.GetDirectories("server", SearchOption.AllDirectories);
        Assert.True(SpinWait.SpinUntil(() => !folders.Any(folder => ServerNote.Find(folder.FullName) is not null), Patience));
        data.Delete(recursive: true);
    }

    [Fact]
    public void ItIsStartedAgainAfterAKillAndLeavesWithTheGame()
    {
        // Declared outside the block because its exit is checked after the game has been closed.
        Process second;
        using (var game = StartGame())
        {
            var first = ChildOf(game);
            using (var client = new SocketClient(service)) client.Register("ハルト");
            first.Kill();

            // The id may also be null for a moment between the two servers. ChildOf then waits
            // until the next one is found.
            Assert.True(SpinWait.SpinUntil(() => game.ChildId != first.Id, Patience));
            second = ChildOf(game);
            using var later = new SocketClient(service);
            // The number counts on from the player registered before the kill, so the second
            // server works on the same store.
            Assert.Equal(100002, (int)later.Register("カイ").Player["playerId"]!);
        }

        Assert.True(second.WaitForExit(Patience));
    }

    [Fact]
    public void OneThatIsKilledBeforeItAnswersIsFollowedByAnotherWithoutAComplaint()
    {
        using var game = StartGame();
        // Waits only for the process to exist, not for it to be found, so that the kill hits it
        // while it starts.
        Assert.True(SpinWait.SpinUntil(() => game.ChildId is not null, Patience));
        Process.GetProcessById(game.ChildId!.Value).Kill();

        // Trouble ends the wait as well, so a failure shows at once and not after a minute.
        Assert.True(SpinWait.SpinUntil(() => game.IsFound || game.Trouble != ServerTrouble.None, Patience));
        Assert.Equal(ServerTrouble.None, game.Trouble);
    }

    [Fact]
    public void ItStaysForAnotherProfileThatHasNotLoggedInYet()
    {
        Process child;
        LocalServer other;
        using (var game = StartGame())
        {
            child = ChildOf(game);
            other = StartGame();
            AwaitServer(other);
            // The other game has no child of its own, as it uses the first game's.
            Assert.Null(other.ChildId);

            // Once the server answers a later caller, it has taken the other game's line too.
            using var later = new SocketClient(service, service.Production.ServiceIp);
            later.Ask(ApiPaths.GET_SERVICE_IP);

            // The game ends with its terminal, which tells the server, too.
            Signal("HUP", child);
        }

        // The first game is closed by now. While the other is open the server must stay, and four
        // seconds without an exit are taken as proof. Closing the other lets it leave.
        using (other) Assert.False(child.WaitForExit(TimeSpan.FromSeconds(4)));
        Assert.True(child.WaitForExit(Patience));
    }

    [Fact]
    public void GamesThatStartAtOnceShareTheServerOfTheirFolderAndNoOther()
    {
        using LocalServer first = StartGame(), second = StartGame(), stranger = StartGame("elsewhere");
        // All three are given the same port. The two in one folder end up with one server, while
        // the stranger's has to move to other ports.
        foreach (var game in (LocalServer[])[first, second, stranger]) AwaitServer(game);

        Assert.Equal(first.Service.Production, second.Service.Production);
        Assert.NotEqual(first.Service.Production.ResourceServer, stranger.Service.Production.ResourceServer);
        using SocketClient here = new(first.Service), there = new(stranger.Service);
        Assert.Equal([SUCCESS, SUCCESS], new[] { here, there }.Select(client => client.Register("ハルト").Code));
        // The stranger's server must name the port that it really uses, not the one it was asked
        // for.
        Assert.Equal($"{stranger.Service.Production.Main.port}", (string)there.Ask(ApiPaths.GET_SERVICE_IP).Answer["port"]!);
    }

    /// <summary>
    /// When two games start at once, the second one's server leaves and that game uses the first one's. A complaint would stand
    /// in the terminal though all is well.
    /// </summary>
    [Fact]
    public void OneThatComesSecondLeavesWithoutAWord()
    {
        // The test itself holds the folder's lock in place of a first server, so the second
        // process is certain to come too late.
        using var first = FolderLock.Take(Path.Combine(data.FullName, "server"), Patience);
        string[] arguments = [typeof(LocalServer).Assembly.Location, "--server", "--data", data.FullName];
        using var second = Process.Start(new ProcessStartInfo("dotnet", arguments)
        {
            RedirectStandardError = true,
            Environment = { [GameSettings.AttendedVariable] = "true" },
        })!;
        // Reads until the process closes its error output, which comes before the wait so that a
        // long message could not fill the pipe and block it.
        Assert.Equal("", second.StandardError.ReadToEnd());
        second.WaitForExit();
        // The reason is passed on as the exit code, the number of the ServerTrouble.
        Assert.Equal((int)ServerTrouble.FolderInUse, second.ExitCode);
    }

    [Fact]
    public void OneThatHasStoppedDoesNotKeepTheNextGameWaitingForEver()
    {
        using var game = StartGame();
        AwaitReplacement(ChildOf(game));
    }

    [Fact]
    public void OneThatHasStoppedTogetherWithItsGameDoesNotEither()
    {
        // Whoever has started it takes no notice of its death.
        var program = typeof(LocalServer).Assembly.Location;
        var server = $"dotnet '{program}' --server --port {service.Production.ResourceServer.Port} --data '{data.FullName}'";
        // With exec the shell turns into sleep, which never collects its children. A server that
        // is killed therefore stays in the process table as long as the sleep lasts, and must
        // still be recognised as dead.
        using var still = Process.Start("sh", ["-c", $"{server} & exec sleep 100"]);
        using (var game = StartGame()) AwaitServer(game);
        // The shell's process id is not the server's, so the id is taken from the note.
        AwaitReplacement(Process.GetProcessById(NoteOfServer!.ProcessId));
        still.Kill();
    }

    [Fact]
    public void OneThatHasStoppedIsReplacedWhileItsGameGoesOn()
    {
        using var game = StartGame();
        var stopped = ChildOf(game);
        // A stopped process still exists and keeps its lock and ports, but answers nothing. The
        // game has to notice the silence and end it, as the last assertion checks.
        Signal("STOP", stopped);

        Assert.True(SpinWait.SpinUntil(() => game.ChildId != stopped.Id && game.IsFound, Patience));
        Assert.True(stopped.HasExited);
    }

    [Fact]
    public void OneThatCannotBeFoundIsSaidToHoldTheFolder()
    {
        var folder = Path.Combine(data.FullName, "server");
        using (var game = StartGame())
        {
            AwaitServer(game);
            // Without the note the running server still holds the folder's lock but can't be
            // found, so the next game can neither use nor replace it.
            File.Delete(Path.Combine(folder, "server.json"));
            using var next = StartGame();
            Assert.True(SpinWait.SpinUntil(() => !next.IsStarting, Patience));
            Assert.Equal(ServerTrouble.FolderInUse, next.Trouble);
        }

        // Dispose goes by the notes, and this server's is gone. Without this wait the folder could
        // be deleted while the server is still running.
        Assert.True(SpinWait.SpinUntil(() => !FolderLock.IsTaken(folder), Patience));
    }

    [Fact]
    public void OneThatCannotStartSaysWhyAndIsTriedAgainWhenAsked()
    {
        var store = Path.Combine(data.FullName, "server", "server.db");
        // A migration that this server does not know marks the store as newer. The block closes
        // the database before the game starts.
        using (var newer = new Database(store))
            newer.Execute("CREATE TABLE migrations (name TEXT PRIMARY KEY); INSERT INTO migrations VALUES ('tomorrow-1')");
        using var game = StartGame();
        Assert.True(SpinWait.SpinUntil(() => !game.IsStarting, Patience));
        Assert.Equal(ServerTrouble.NewerStore, game.Trouble);

        File.Delete(store);
        // Removing the cause is followed by an explicit request, after which the earlier trouble
        // must be cleared.
        game.TryAgain();
        AwaitServer(game);
        Assert.Equal(ServerTrouble.None, game.Trouble);
    }

    [Fact]
    public void OneWithoutContentSaysSo()
    {
        // The content is looked for in the data folder, where there is none.
        using var game = StartGame("", "--content", data.FullName);
        Assert.True(SpinWait.SpinUntil(() => !game.IsStarting, Patience));
        Assert.Equal(ServerTrouble.NoContent, game.Trouble);
    }

    /// <summary>
    /// Returns when the signal has been sent, which may be before it has taken effect.
    /// </summary>
    private static void Signal(string name, Process server) => Process.Start("kill", [$"-{name}", $"{server.Id}"]).WaitForExit();

    private static void AwaitServer(LocalServer game) => Assert.True(SpinWait.SpinUntil(() => game.IsFound, Patience));

    // The game's own patience with a starting server is too short for a busy machine.
    private static Process ChildOf(LocalServer game)
    {
        AwaitServer(game);
        // Only for a game that started the server itself, as ChildId is null for one that shares
        // another's.
        return Process.GetProcessById(game.ChildId!.Value);
    }

    // Stops a server, and waits until the next game has put another one in its place.
    private void AwaitReplacement(Process server)
    {
        Signal("STOP", server);
        using var next = StartGame();
        // A complaint ends the wait early. The next line then tells it from a replacement.
        Assert.True(SpinWait.SpinUntil(() => HasComplained() || IsReplaced(), Patience));
        Assert.False(HasComplained());

        bool HasComplained() => next.Trouble != ServerTrouble.None;

        // On a busy machine the server may still answer once before the signal stops it.
        bool IsReplaced() => next.IsFound && NoteOfServer is { } note && note.ProcessId != server.Id;
    }

    /// <summary>
    /// Games get the same port and differ in their folder only. An empty folder name means the data
    /// folder itself.
    /// </summary>
    private LocalServer StartGame(string folder = "", params string[] arguments) => new(new GameSettings(
        ["--port", $"{service.Production.ResourceServer.Port}", "--data", Path.Combine(data.FullName, folder), .. arguments]));
}
