namespace Yorunami.Bench;

/// <summary>
/// The first battle of a process, from its scene to its first full picture, beside the replay of that picture.
/// </summary>
internal sealed class BattleLoading : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(1000);

    public override double Ours()
    {
        using var battle = new WindowBattle(WindowBattle.BossQuest);
        return Timing.Once(battle.Load);
    }

    public override double Baseline() => WindowBattle.BareFrame();
}
