using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>
/// The share of a core that the server's ticks take while three townspeople play a match. The baseline is the share without a
/// match.
/// </summary>
internal sealed class MatchOfThreeSeats : Benchmark
{
    private const int Matches = 9;

    public override string Unit => "%";
    public override Limit Limit => Limit.Absolute(1);

    public override double Ours()
    {
        using var club = new WatchedClub();
        List<double> shares = [];
        for (var match = 0; match < Matches; match++)
        {
            club.BeginMatch();
            shares.Add(ShareOfACore(club, () => club.IsPlaying));
        }

        return Timing.Median(shares);
    }

    public override double Baseline()
    {
        using var club = new WatchedClub();
        var end = club.Server.Now.AddMinutes(10);
        return ShareOfACore(club, () => club.Server.Now < end);
    }

    private static double ShareOfACore(WatchedClub club, Func<bool> goesOn)
    {
        var began = club.Server.Now;
        var watch = Stopwatch.StartNew();
        while (goesOn()) club.Tick();
        return 100 * (watch.Elapsed / (club.Server.Now - began));
    }
}
