namespace Yorunami.Bench;

/// <summary>The middle frame of a battle's costliest wave, beside a frame that only clears the window.</summary>
internal sealed class BattleFrame : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(8);
    public override int Rounds => 1;

    public override double Ours()
    {
        using var battle = new WindowBattle(WindowBattle.FullestQuest);
        battle.Load();
        return battle.Play().GroupBy(frame => frame.Wave, frame => frame.Milliseconds).Max(wave => Timing.Median([.. wave]));
    }

    public override double Baseline() => WindowBattle.BareFrame();
}
