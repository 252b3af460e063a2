/*
 * Runs the server as a process of its own, ends it by a kill or another signal, starts it again on
 * the same data folder and compares what it still knows with what it had answered. Start launches
 * the process, waits until it listens and returns a connected client. Kill ends the process that
 * the server field holds. Ports and folder stay the same for the whole test, so a new process
 * takes up the store of the last one.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Yorunami.Game;

namespace Yorunami.Server.Tests;

/// <summary>What remains when the server's process is killed in the middle of its work.</summary>
public sealed class KillTests : IDisposable
{
    private readonly ServiceConfiguration service = SocketClient.OnFreePorts();
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("server-");
    private Process? server;

    public void Dispose()
    {
        // The process must be gone before its folder is deleted.
        Kill();
        data.Delete(recursive: true);
    }

    [Fact]
    public async Task WhatWasAcknowledgedIsThereAndIsNotDoneAgain()
    {
        // The fixed seed gives the same sequence of delays in each run, though not the same moment
        // within the server's work.
        var random = new Random(3);
        var client = Start();
        var account = client.Register("ハルト").Player;
        var login = new { playerId = $"{account["playerId"]}", verificationCode = $"{account["verificationCode"]}" };
        var saved = 0;

        for (var kills = LongRun.IsOn ? 50 : 3; kills > 0; kills--)
        {
            saved++;
            // One save is answered before the kill is set off, so there is a last request and
            // reply to compare even if the kill comes at once.
            var (last, reply) = Save(client, saved);
            var killing = Task.Delay(random.Next(200)).ContinueWith(_ => Kill());
            Assert.Throws<SocketException>(void () =>
            {
                while (true)
                {
                    (last, reply) = Save(client, saved + 1);
                    saved++;
                }
            });
            // Kill reads the server field twice. If Start replaced the field in between, Kill
            // would wait for the new process to exit.
            await killing;
            client.Dispose();

            // The server may have stored one more step without having answered.
            client = Start();
            var found = StepOf(client.Ask(ApiPaths.PLAYER_LOGIN, login));
            Assert.InRange(found, saved, saved + 1);
            // The repeated request must get the very answer it got before the kill, although
            // another process gives it now.
            Assert.True(JsonNode.DeepEquals(reply.Answer, client.Ask(last).Answer));
            // If step 8 was answered and 9 stored, carrying out the repeated request for 8 would
            // set the player back to 8. The step must still be the one found.
            Assert.Equal(found, StepOf(client.Ask(ApiPaths.PLAYER_LOGIN, login)));
            saved = found;
        }
    }

    [Theory]
    [InlineData("INT")]
    [InlineData("HUP")]
    [InlineData("TERM")]
    [InlineData("KILL")]
    public void HoweverTheServerEndsAFightIsCalledOffAndNotLost(string signal)
    {
        var client = Start();
        var account = client.Register("ハルト").Player;
        var login = new { playerId = $"{account["playerId"]}", verificationCode = $"{account["verificationCode"]}" };
        var units = $"{client.Ask(ApiPaths.PLAYER_LOGIN, login).Player["mainUnitId"]}";
        client.Ask(ApiPaths.SET_TUTOTIAL_STEP_VALUE, new { tutorialStep = TutorialSteps.Finished });
        var fight = client.Ask(ApiPaths.BATTLE_START_NPC, new { questId = 110101, difficulty = 0, units });
        Assert.Equal(25, (int)fight.Player["missionEn"]!);

        // The kill command only delivers the signal, so the server's exit is awaited separately
        // before the next one starts on its folder.
        Process.Start("kill", [$"-{signal}", $"{server!.Id}"]).WaitForExit();
        server.WaitForExit();
        client.Dispose();

        client = Start();
        // The energy stood at 25 during the fight and is back at 30, so what the fight cost was
        // returned.
        Assert.Equal(30, (int)client.Ask(ApiPaths.PLAYER_LOGIN, login).Player["missionEn"]!);
        client.Dispose();
    }

    private static int StepOf(Reply reply) => (int)reply.Player["guideTutorialStep"]!;

    // Has the server store a step of the tutorial.
    private static (QVMRequest, Reply) Save(SocketClient client, int tutorialStep)
    {
        var request = BareClient.Request(ApiPaths.SET_TUTORIAL_FRIENDLY_STEP, new { tutorialStep });
        return (request, client.Ask(request));
    }

    private SocketClient Start()
    {
        var program = typeof(LocalServer).Assembly.Location;

        // Tests that run in the background ignore some signals, and so would the server that they start.
        string[] arguments =
        [
            "--default-signal=INT,HUP", "dotnet", program, "--server", "--port", $"{service.Production.ResourceServer.Port}",
            "--data", data.FullName,
        ];
        // The env command replaces itself by dotnet, so this process id is the server's own and
        // signals reach it directly.
        server = Process.Start(new ProcessStartInfo("env", arguments) { RedirectStandardOutput = true })!;
        // Blocks until the server says that it listens, so the client can connect at once. A
        // server that ends early yields null, which fails here.
        Assert.Contains("Listening", server.StandardOutput.ReadLine());
        return new SocketClient(service);
    }

    private void Kill()
    {
        server?.Kill();
        server?.WaitForExit();
    }
}
