using Yorunami.Client;

namespace Yorunami.Bench;

/// <summary>One record by its key, beside a plain dictionary of the same records.</summary>
internal sealed class MasterLookup : Benchmark
{
    public override string Unit => "ns";
    public override Limit Limit => Limit.Absolute(50);

    public override double Ours() => PerLookup(_ => id => MasterDataManage.GetMasterData<MEnemy>(id));

    public override double Baseline() => PerLookup(enemies => id => enemies[id]);

    private static double PerLookup(Func<Dictionary<int, MEnemy>, Func<int, MEnemy?>> lookupIn)
    {
        using var host = new HeadlessHost();
        MasterTexts.Load();
        var enemies = MasterDataManage.All<MEnemy>().ToDictionary(enemy => enemy.id);
        var (ids, find) = (enemies.Keys.ToArray(), lookupIn(enemies));
        return 1e6 / ids.Length * Timing.Milliseconds(() => _ = ids.Count(id => find(id) is not null), callsPerSample: 20);
    }
}
