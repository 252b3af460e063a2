using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>A server with a thousand new players, who all have a place in one ranking.</summary>
internal static class CrowdedServer
{
    public const string Ranking = "bench";

    public static TestServer Start()
    {
        var server = new TestServer();
        server.Do(() =>
        {
            for (var number = 0; number < 1000; number++)
            {
                var player = server.Get<PlayerStore>().Add($"DJ{number}");
                server.Get<StartingState>().Give(player);
                server.Get<Scores>().Add(Ranking, 0, player.Id, number);
            }
        });
        return server;
    }
}
