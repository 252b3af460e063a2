namespace Yorunami.Bench;

/// <summary>The most that a figure may be: in its own unit, as a multiple of its baseline, more than that, or several.</summary>
public readonly record struct Limit(double? Most = null, double? Times = null, double? More = null)
{
    // A slower machine's bad day is no alarm.
    private const double Easily = 0.8;

    /// <summary>
    /// 60 frames a second, of which the game's own work may take so little that a machine five times slower still draws as many:
    /// there a display card does the rest, and here the processor.
    /// </summary>
    public static Limit Frame => new(1000.0 / 60, More: 2.5);

    /// <summary>One frame may be missed.</summary>
    public static Limit LongestFrame => Absolute(33);

    public static Limit Absolute(double most) => new(most);

    public static Limit TimesBaseline(double times) => new(Times: times);

    public bool Admits(double ours, double baseline) => UsedBy(ours, baseline) <= 1;

    public bool AdmitsEasily(double ours, double baseline) => UsedBy(ours, baseline) <= Easily;

    /// <summary>The part of it that a figure takes; not a number if a side could not be measured.</summary>
    public double UsedBy(double ours, double baseline) =>
        double.IsNaN(ours + baseline) ? double.NaN
        : ours <= 0 ? 0
        : new[] { ours / Most, ours / (baseline * Times), (ours - baseline) / More }.Max() ?? 0;

    public string ToString(string unit)
    {
        List<string> parts = [];
        if (Times is not null) parts.Add($"{Times:0.###}x");
        if (More is not null) parts.Add($"+{More:0.#}{unit}");
        if (Most is not null) parts.Add($"{Most:0.#}{unit}");
        return string.Join(' ', parts);
    }
}
