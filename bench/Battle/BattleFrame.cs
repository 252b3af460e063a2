namespace Yorunami.Bench;

/// <summary>The median time of a frame in the costliest wave of a battle. The baseline replays the same frames.</summary>
internal sealed class BattleFrame : Series
{
    private const int FramesBetweenSamples = 20;

    public override IEnumerable<Report> Measure(string filter, Share share)
    {
        using var battle = new WindowBattle(WindowBattle.FullestQuest);
        battle.Load();
        var replay = new BareReplay();
        List<(int Wave, (double Ours, double Replay) Times)> samples = [];
        foreach (var frame in battle.Play(skipped: FramesBetweenSamples))
            samples.Add((frame.Wave, (frame.Milliseconds, Replay(replay))));

        var waves = samples.GroupBy(sample => sample.Wave, sample => sample.Times);
        return [waves.Select(wave => Report.OfFrames(Name, [.. wave])).MaxBy(report => report.Ours)!];
    }

    // The time that the replay of the present frame takes, after a rest such as our own frames have.
    private static double Replay(BareReplay replay)
    {
        replay.Record();
        WindowBattle.RestAfter(Timing.Once(replay.Show));
        var milliseconds = Timing.Once(replay.Show);
        WindowBattle.RestAfter(milliseconds);
        return milliseconds;
    }
}
