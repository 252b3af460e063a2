namespace Yorunami.Bench;

/// <summary>
/// The time that the first battle of a process takes to load, until its first full picture. The baseline replays that picture.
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
