using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The last place and the last page of a thousand players with its fifty cards, beside the count of their rows.
/// </summary>
internal sealed class RankingOfAThousand : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => Measure(server =>
    {
        server.Get<Scores>().Of("bench", 0, Player.FirstPersonId);
        server.Get<Scores>().Ranking("bench", 0, skip: 950, take: 50).ForEach(score => server.Get<Cards>().Get(score.Subject));
    });

    public override double Baseline() => Measure(server => server.Get<Database>().Scalar("SELECT count(*) FROM scores"));

    /// <summary>A server with a thousand new players.</summary>
    public static TestServer Crowded()
    {
        var server = new TestServer();
        server.Do(() =>
        {
            for (var number = 0; number < 1000; number++)
            {
                var player = server.Get<PlayerStore>().Add($"DJ{number}");
                server.Get<StartingState>().Give(player);
                server.Get<Scores>().Add("bench", 0, player.Id, number);
            }
        });
        return server;
    }

    private static double Measure(Action<TestServer> work)
    {
        using var server = Crowded();
        return Timing.Milliseconds(() => server.Do(() => work(server)));
    }
}
