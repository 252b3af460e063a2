using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>A server in an arena week in which a thousand players have fought, and each has earned a reward.</summary>
internal static class CrowdedArena
{
    public static TestServer Open()
    {
        var server = CrowdedServer.Start();
        server.Do(() =>
        {
            for (var number = 0; number < 1000; number++)
            {
                var player = server.Get<PlayerStore>().Get(Player.FirstPersonId + number);
                player.Rank = 20;
                player.Units.ForEach(unit => unit.Level = 1 + number % 60);
                server.Get<Arena>().Settle(player, isWon: true);
            }
        });
        return server;
    }

    /// <summary>The milliseconds that a request takes from one more player, who is the last in the ranking.</summary>
    public static double Ask(string path, object? parameters = null)
    {
        using var server = Open();
        var account = server.Prepare(Prepared.MidGame, draft => ArenaCareer.Score(draft, points: 10));
        using var client = new BareClient(server);
        client.LogIn(account.PlayerId, account.Code);
        return Timing.Milliseconds(() => client.Ask(path, parameters));
    }
}
