namespace Yorunami.Bench;

/// <summary>
/// The longest time that the game needs for a frame in a whole boss quest, after it has loaded. The baseline replays an
/// ordinary frame. The best of three battles counts: the machine may hold up any frame, but what takes the game itself long
/// does so in every battle.
/// </summary>
internal sealed class LongestBattleFrame : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.LongestFrame;

    public override double Ours()
    {
        using var battle = new WindowBattle(WindowBattle.BossQuest);
        battle.Load();
        return battle.Play().Max(frame => frame.OwnMilliseconds);
    }

    public override double Baseline() => WindowBattle.BareFrame();

    protected override double Choose(List<double> results) => results.Min();
}
