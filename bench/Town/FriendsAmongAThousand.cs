using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// A request of a player with fifty friends among a thousand in a hundred guilds, beside one that reads nothing.
/// </summary>
internal abstract class FriendsAmongAThousand(string path) : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => Measure(path);

    public override double Baseline() => Measure(ApiPaths.GET_CHANGE_MOBILE_LEADCODE);

    private static double Measure(string path)
    {
        using var server = CrowdedServer.Start();
        using var client = new BareClient(server);
        client.Join();
        server.Do(() => Settle(server, client.PlayerId));
        return Timing.Milliseconds(
            () => client.Ask(path, new { name = "DJ", lastSearchPlayerIds = "", lastRecommendPlayerIds = "" }));
    }

    private static void Settle(TestServer server, int seekerId)
    {
        var (guilds, guildId) = (server.Get<Guilds>(), 0);
        for (var number = 0; number < 1000; number++)
        {
            var player = server.Get<PlayerStore>().Get(Player.FirstPersonId + number);
            (player.Rank, player.Gold, player.LastLogin) = (10, SystemParameters.GuildFoundingCost, 1 + number);
            if (number % 10 == 0) guildId = guilds.Found(player, $"部活{number}", Clubs.OpenCharter).Id;
            else guilds.Join(player, guildId);
            if (number % 20 == 0) server.Get<Friendships>().Befriend(seekerId, player.Id);
        }
    }
}

internal sealed class FiftyFriends() : FriendsAmongAThousand(ApiPaths.FRIENDINFO);

internal sealed class SearchAmongAThousand() : FriendsAmongAThousand(ApiPaths.FRIEND_SEARCHED_LIST);
