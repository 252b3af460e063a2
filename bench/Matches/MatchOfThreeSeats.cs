using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>The share of a core that ticks take while three townspeople play a match, beside the ticks without one.</summary>
internal sealed class MatchOfThreeSeats : Benchmark
{
    private const int Matches = 9;

    public override string Unit => "%";
    public override Limit Limit => Limit.Absolute(1);

    public override double Ours()
    {
        using var club = new WatchedClub();
        return Timing.Median([.. Enumerable.Range(0, Matches).Select(_ =>
        {
            club.BeginMatch();
            return ShareOfACore(club, () => club.IsPlaying);
        })]);
    }

    public override double Baseline()
    {
        using var club = new WatchedClub();
        var end = club.Server.Now.AddMinutes(10);
        return ShareOfACore(club, () => club.Server.Now < end);
    }

    private static double ShareOfACore(WatchedClub club, Func<bool> goesOn)
    {
        var (began, watch) = (club.Server.Now, Stopwatch.StartNew());
        while (goesOn()) club.Tick();
        return 100 * (watch.Elapsed / (club.Server.Now - began));
    }
}
