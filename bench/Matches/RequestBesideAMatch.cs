namespace Yorunami.Bench;

/// <summary>
/// The time of a request between the ticks of a match of three townspeople. The baseline is the same request without a match.
/// </summary>
internal sealed class RequestBesideAMatch : Benchmark
{
    private const int Samples = 5000;

    public override string Unit => "ms";
    public override Limit Limit => new(Most: 0.5, Times: 2);

    public override double Ours() => Measure(isMatchOn: true);

    public override double Baseline() => Measure(isMatchOn: false);

    private static double Measure(bool isMatchOn)
    {
        using var club = new WatchedClub();
        Timing.WarmUp(() => Sample());
        return Timing.Median([.. Enumerable.Range(0, Samples).Select(_ => Sample())]);

        double Sample()
        {
            if (isMatchOn && !club.IsPlaying) club.BeginMatch();
            club.Tick();
            return Timing.Once(club.Ask);
        }
    }
}
