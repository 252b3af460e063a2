namespace Yorunami.Bench;

/// <summary>
/// The longest that a match keeps other players waiting: a report at its very start, for which three seats play all of it.
/// Beside it, a report after its end.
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
        return Timing.Median([.. Enumerable.Range(0, Matches).Select(_ =>
        {
            club.BeginMatch();
            for (var tick = 0; tick < afterTicks && club.IsPlaying; tick++) club.Tick();
            return Timing.Once(club.Report);
        })]);
    }
}
