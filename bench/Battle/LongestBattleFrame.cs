namespace Yorunami.Bench;

/// <summary>
/// The longest frame of a whole boss quest once it has loaded, beside the replay of an ordinary one. Now and then a frame waits
/// for tens of milliseconds in which no thread of the program runs: the middle of three battles leaves that out.
/// </summary>
internal sealed class LongestBattleFrame : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.LongestFrame;

    public override double Ours()
    {
        using var battle = new WindowBattle(WindowBattle.BossQuest);
        battle.Load();
        return battle.Play().Max(frame => frame.Milliseconds);
    }

    public override double Baseline() => WindowBattle.BareFrame();
}
