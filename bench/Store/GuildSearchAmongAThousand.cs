/*
 * Times a guild search over HTTP-like requests against a server whose thousand players have just
 * been spread over a hundred guilds. Both measurements build that same world and send the same
 * parameters, so only the path differs.
 */
using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time of a search that finds all of a hundred guilds with ten members each. The baseline is a request that reads no guild.
/// </summary>
internal sealed class GuildSearchAmongAThousand : Benchmark
{
    private const int GuildCount = 100;

    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => Measure(ApiPaths.GUILD_SEARCH_GUILD);

    public override double Baseline() => Measure(ApiPaths.GUILD_SEARCH_DYNAMIC_MESSAGE);

    private static double Measure(string path)
    {
        using var server = CrowdedServer.Start();
        server.Do(() => FormGuilds(server.Get<Guilds>(), server.Get<PlayerStore>()));
        using var client = new BareClient(server);
        client.Join();
        // Every guild's name contains 部, so the search matches all hundred.
        return Timing.Milliseconds(() => client.Demand(path, new { name = "部", mSocietyFlagId = 1, autoApproveFlag = -1 }));
    }

    private static void FormGuilds(Guilds guilds, PlayerStore players)
    {
        var charter = new GuildCharter("GuildIcon01", 1, IsOpen: true, new string('あ', 200), new string('い', 125));
        for (var number = 0; number < 1000; number++)
        {
            var player = players.Get(Player.FirstPersonId + number);
            player.Rank = 8;
            player.Gold = SystemParameters.GuildFoundingCost;
            // The first hundred players found guilds, and the rest join them in turn: number 100
            // joins guild 1, and number 199 guild 100. This needs guild ids that count up from 1.
            if (number < GuildCount) guilds.Create(player, $"放送部{number}", charter);
            else guilds.Join(player, 1 + number % GuildCount);
        }
    }
}
