namespace Yorunami.Bench;

/// <summary>The longest frame of a whole boss quest once it has loaded, beside the replay of an ordinary one.</summary>
internal sealed class LongestBattleFrame : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.LongestFrame;
    public override int Rounds => 1;

    public override double Ours()
    {
        using var battle = new WindowBattle(WindowBattle.BossQuest);
        battle.Load();
        return battle.Play().Max(frame => frame.Milliseconds);
    }

    public override double Baseline() => WindowBattle.BareFrame();
}
