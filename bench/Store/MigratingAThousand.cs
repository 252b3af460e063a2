using Yorunami.Server;

namespace Yorunami.Bench;

/// <summary>
/// The time of a start at which the server copies its store and then writes the cards of a thousand players anew. The baseline
/// is a start with nothing to migrate.
/// </summary>
internal sealed class MigratingAThousand : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1000);

    public override double Ours() => StartAfter("DROP TABLE cards; DELETE FROM migrations WHERE name = 'cards-1'");

    public override double Baseline() => StartAfter("SELECT 1");

    // sql: What is done with the store before the start.
    private static double StartAfter(string sql)
    {
        using var server = CrowdedServer.Start();
        server.Do(() => server.Get<Database>().Execute(sql));
        server.Kill();
        return Timing.Once(server.Start);
    }
}
