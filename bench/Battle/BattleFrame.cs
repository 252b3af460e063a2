namespace Yorunami.Bench;

/// <summary>The middle frame of a battle's costliest wave, beside the replays of the same frames.</summary>
internal sealed class BattleFrame : Series
{
    private const int FramesBetweenSamples = 20;

    public override IEnumerable<Report> Measure(string filter, Share share)
    {
        using var battle = new WindowBattle(WindowBattle.FullestQuest);
        battle.Load();
        var replay = new BareReplay();
        var samples = battle.Play(skipped: FramesBetweenSamples)
            .Select(frame => (frame.Wave, Times: (frame.Milliseconds, Replay(replay)))).ToList();
        var waves = samples.GroupBy(sample => sample.Wave, sample => sample.Times);
        return [waves.Select(wave => Report.OfFrames(Name, [.. wave])).MaxBy(report => report.Ours)!];
    }

    // Like our own frames, it comes after a rest.
    private static double Replay(BareReplay replay)
    {
        replay.Record();
        WindowBattle.RestAfter(Timing.Once(replay.Show));
        var milliseconds = Timing.Once(replay.Show);
        WindowBattle.RestAfter(milliseconds);
        return milliseconds;
    }
}
