using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time that it takes to find the last place and the last page in a ranking of a thousand players, with fifty cards. The
/// baseline only counts the rows.
/// </summary>
internal sealed class RankingOfAThousand : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours() => Measure(server =>
    {
        server.Get<Scores>().Of(CrowdedServer.Ranking, 0, Player.FirstPersonId);
        var page = server.Get<Scores>().Ranking(CrowdedServer.Ranking, 0, skip: 950, take: 50);
        page.ForEach(score => server.Get<Cards>().Get(score.Subject));
    });

    public override double Baseline() => Measure(server => server.Get<Database>().Scalar("SELECT count(*) FROM scores"));

    private static double Measure(Action<TestServer> work)
    {
        using var server = CrowdedServer.Start();
        return Timing.Milliseconds(() => server.Do(() => work(server)));
    }
}
