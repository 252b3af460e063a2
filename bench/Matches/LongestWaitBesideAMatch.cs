namespace Yorunami.Bench;

/// <summary>
/// The longest time for which a match keeps other players waiting. That is a report at its very start: three seats then play the
/// whole match before the server answers. The baseline is a report after the match's end.
/// </summary>
internal sealed class LongestWaitBesideAMatch : Benchmark
{
    private const int Matches = 9;

    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(100);

    public override double Ours() => Report(afterTicks: 0);

    public override double Baseline() => Report(afterTicks: int.MaxValue);

    private static double Report(int afterTicks)
    {
        using var club = new WatchedClub();
        List<double> times = [];
        for (var match = 0; match < Matches; match++)
        {
            club.BeginMatch();
            for (var tick = 0; tick < afterTicks && club.IsPlaying; tick++) club.Tick();
            times.Add(Timing.Once(club.Report));
        }

        return Timing.Median(times);
    }
}
