using Yorunami.Client;

namespace Yorunami.Bench;

/// <summary>The time that it takes to find a record by its key. The baseline is a plain dictionary of the same records.</summary>
internal sealed class MasterLookup : Benchmark
{
    public override string Unit => "ns";
    public override Limit Limit => Limit.Absolute(50);

    public override double Ours() => PerLookup(_ => id => MasterDataManage.GetMasterData<MEnemy>(id));

    public override double Baseline() => PerLookup(enemies => id => enemies[id]);

    // lookupIn: Gives the function that finds a record, from all records by their keys.
    private static double PerLookup(Func<Dictionary<int, MEnemy>, Func<int, MEnemy?>> lookupIn)
    {
        using var host = new HeadlessHost();
        MasterTexts.Load();
        var enemies = MasterDataManage.All<MEnemy>().ToDictionary(enemy => enemy.id);
        var ids = enemies.Keys.ToArray();
        var find = lookupIn(enemies);
        var milliseconds = Timing.Milliseconds(() => _ = ids.Count(id => find(id) is not null), callsPerSample: 20);
        return milliseconds * 1e6 / ids.Length;
    }
}
