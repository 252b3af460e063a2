using System.Diagnostics;
using System.Net.NetworkInformation;
using Yorunami.Game;

namespace Yorunami.Server.Tests;

/// <summary>The child process that a game keeps beside itself.</summary>
public sealed class LocalServerTests : IDisposable
{
    private const int Ports = 5;
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly ServiceConfiguration service = SocketClient.OnFreePorts();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("server-");

    public void Dispose() => data.Delete(recursive: true);

    [Fact]
    public void It_is_started_again_after_a_kill_and_leaves_with_the_game()
    {
        Process second;
        using (var game = StartGame())
        {
            var first = ChildOf(game);
            using (var client = new SocketClient(service)) client.Register("ハルト");
            first.Kill();

            Assert.True(SpinWait.SpinUntil(() => game.ChildId != first.Id, Patience));
            second = ChildOf(game);
            using var later = new SocketClient(service);
            Assert.Equal(100002, (int)later.Register("カイ").Player["playerId"]!);
        }

        Assert.True(second.WaitForExit(Patience));
    }

    [Fact]
    public void It_stays_for_another_profile_that_has_not_logged_in_yet()
    {
        Process child;
        LocalServer other;
        using (var game = StartGame())
        {
            child = ChildOf(game);
            other = StartGame();

            // Once the server answers a later caller, it has taken the other game's line too.
            using var later = new SocketClient(service, service.Production.ServiceIp);
            later.Ask(ApiPaths.GET_SERVICE_IP);
        }

        using (other) Assert.False(child.WaitForExit(TimeSpan.FromSeconds(2)));
        Assert.True(child.WaitForExit(Patience));
    }

    // The game's own patience with a starting server is too short for a busy machine.
    private Process ChildOf(LocalServer game)
    {
        Assert.True(SpinWait.SpinUntil(IsListening, Patience));
        return Process.GetProcessById(game.ChildId!.Value);
    }

    private bool IsListening() => IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners()
        .Count(listener => listener.Port - service.Production.Web.Port is >= 0 and < Ports) == Ports;

    private LocalServer StartGame() =>
        new(new GameSettings(["--port", $"{service.Production.Web.Port}", "--data", data.FullName]));
}
