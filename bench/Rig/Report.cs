namespace Yorunami.Bench;

/// <summary>
/// One line of the result: a figure with its baseline and its limit. A side that could not be measured is not a number, and
/// fails.
/// </summary>
public sealed record Report(string Name, string Unit, Limit Limit, double Ours, double Baseline)
{
    public static string Heading => Line("NAME", "OURS", "BASELINE", "RATIO", "LIMIT");

    /// <summary>The share of the limit that the figure uses up.</summary>
    public double Used => Limit.UsedBy(Ours, Baseline);

    public bool IsWithinLimit => Limit.Admits(Ours, Baseline);

    /// <summary>Whether the figure is so far below its limit that it needn't be measured again.</summary>
    public bool IsEasilyWithinLimit => Limit.AdmitsEasily(Ours, Baseline);

    /// <summary>The median times of some frames and of their replays.</summary>
    public static Report OfFrames(string name, IReadOnlyCollection<(double Ours, double Replay)> frames) => new(
        name, "ms", Limit.Frame, Timing.Median([.. frames.Select(frame => frame.Ours)]),
        Timing.Median([.. frames.Select(frame => frame.Replay)]));

    /// <summary>Prints the figure with its baseline and its limit as one line.</summary>
    /// <returns>Whether the figure is within its limit.</returns>
    public bool Print()
    {
        var ratio = Ours / Baseline;
        var line = Line(
            Name, $"{Ours:0.###}{Unit}", $"{Baseline:0.###}{Unit}", double.IsFinite(ratio) ? $"{ratio:0.00}" : "-",
            Limit.ToString(Unit));
        Console.WriteLine(IsWithinLimit ? line : line + "  FAILED");
        return IsWithinLimit;
    }

    private static string Line(string name, string ours, string baseline, string ratio, string limit) =>
        $"{name,-40} {ours,12} {baseline,12} {ratio,8} {limit,12}";
}
