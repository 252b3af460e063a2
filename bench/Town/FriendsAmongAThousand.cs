using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time of a request about friends from a player who has fifty, among a thousand players in a hundred guilds. The baseline
/// is a request that reads nothing of them.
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

    // Puts the thousand players into guilds, and makes every twentieth a friend of the player who asks.
    private static void Settle(TestServer server, int seekerId)
    {
        var guilds = server.Get<Guilds>();
        var guildId = 0;
        for (var number = 0; number < 1000; number++)
        {
            var player = server.Get<PlayerStore>().Get(Player.FirstPersonId + number);
            player.Rank = 10;
            player.Gold = SystemParameters.GuildFoundingCost;
            player.LastLogin = 1 + number;
            if (number % 10 == 0) guildId = guilds.Create(player, $"部活{number}", Clubs.OpenCharter).Id;
            else guilds.Join(player, guildId);
            if (number % 20 == 0) server.Get<Friendships>().Befriend(seekerId, player.Id);
        }
    }
}

internal sealed class FiftyFriends() : FriendsAmongAThousand(ApiPaths.FRIENDINFO);

internal sealed class SearchAmongAThousand() : FriendsAmongAThousand(ApiPaths.FRIEND_SEARCHED_LIST);
