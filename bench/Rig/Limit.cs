namespace Yorunami.Bench;

/// <summary>The most that a figure may be. A limit can have several conditions, which must all hold.</summary>
/// <param name="Most">The highest value in the figure's own unit.</param>
/// <param name="Times">The highest multiple of the baseline.</param>
/// <param name="More">By how much the figure may be above the baseline.</param>
public readonly record struct Limit(double? Most = null, double? Times = null, double? More = null)
{
    // The share of a limit up to which a figure is easily within it, and needn't be measured again.
    private const double Easily = 0.8;

    /// <summary>
    /// The limit for a frame: 60 of them a second. The game's own work may take 2.5 ms of each, so that a machine five times
    /// slower draws as many too. A display card does the rest there, and the processor here.
    /// </summary>
    public static Limit Frame => new(1000.0 / 60, More: 2.5);

    /// <summary>The limit for the longest frame of a motion, in which the display may miss one picture.</summary>
    public static Limit LongestFrame => Absolute(33);

    public static Limit Absolute(double most) => new(most);

    public static Limit TimesBaseline(double times) => new(Times: times);

    public bool Admits(double ours, double baseline) => UsedBy(ours, baseline) <= 1;

    public bool AdmitsEasily(double ours, double baseline) => UsedBy(ours, baseline) <= Easily;

    /// <summary>
    /// The share of the limit that a figure uses up; above 1 it is over the limit. It is not a number if a side could not be
    /// measured.
    /// </summary>
    public double UsedBy(double ours, double baseline)
    {
        if (double.IsNaN(ours + baseline)) return double.NaN;
        if (ours <= 0) return 0;
        return new[] { ours / Most, ours / (baseline * Times), (ours - baseline) / More }.Max() ?? 0;
    }

    public string ToString(string unit)
    {
        List<string> parts = [];
        if (Times is not null) parts.Add($"{Times:0.###}x");
        if (More is not null) parts.Add($"+{More:0.#}{unit}");
        if (Most is not null) parts.Add($"{Most:0.#}{unit}");
        return string.Join(' ', parts);
    }
}
