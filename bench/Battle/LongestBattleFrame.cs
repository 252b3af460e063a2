namespace Yorunami.Bench;

/// <summary>
/// The longest that the game itself takes for a frame of a whole boss quest, once it has loaded, beside the replay of an ordinary
/// one. Among thousands of frames the machine itself holds up one or another, but what the game does at length it does in every
/// battle: of three, the smoothest counts.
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
