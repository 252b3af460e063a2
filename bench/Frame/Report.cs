/*
 * Measures both sides of a benchmark in fresh processes, reduces the rounds of each to one figure,
 * and sets the pair against the limit. NaN stands for a failed side and is carried through to the
 * verdict.
 */
namespace Yorunami.Bench;

/// <summary>One line of the result. A side that could not be measured is not a number, and fails.</summary>
internal sealed record Report(Benchmark Benchmark, double Ours, double Baseline)
{
    public static string Heading => Line("NAME", "OURS", "BASELINE", "RATIO", "LIMIT");

    /// <summary>
    /// A NaN on our side fails by itself, as comparisons with NaN are false. The baseline needs its
    /// own check, because an absolute limit doesn't look at it.
    /// </summary>
    public bool IsWithinLimit => !double.IsNaN(Baseline) && (Benchmark.Limit.IsRatio ? Ratio : Ours) <= Benchmark.Limit.Most;

    private double Ratio => Ours / Baseline;

    public static Report Measure(Benchmark benchmark)
    {
        // The sides alternate within each round, so a slow spell of the machine is likelier to
        // touch both.
        var rounds = Enumerable.Range(0, benchmark.Rounds)
            .Select(_ => (Ours: Side(nameof(Ours)), Baseline: Side(nameof(Baseline))))
            .ToList();
        return new Report(
            benchmark, Middle(rounds.ConvertAll(round => round.Ours)), Middle(rounds.ConvertAll(round => round.Baseline)));

        double Side(string side) => FreshProcess.Measure(benchmark, side);
    }

    public override string ToString()
    {
        var (unit, limit) = (Benchmark.Unit, Benchmark.Limit);
        // A baseline of 0 gives no finite ratio, so a dash is shown.
        var line = Line(
            Benchmark.Name, $"{Ours:0.###}{unit}", $"{Baseline:0.###}{unit}", double.IsFinite(Ratio) ? $"{Ratio:0.00}" : "-",
            $"{limit.Most:0.###}{(limit.IsRatio ? "x" : unit)}");
        return IsWithinLimit ? line : line + "  FAILED";
    }

    /// <summary>
    /// One failed round spoils the whole side, rather than being left out of the median.
    /// </summary>
    private static double Middle(List<double> results) => results.Any(double.IsNaN) ? double.NaN : Timing.Median(results);

    private static string Line(string name, string ours, string baseline, string ratio, string limit) =>
        $"{name,-28} {ours,12} {baseline,12} {ratio,8} {limit,10}";
}
