namespace Yorunami.Bench;

/// <summary>The most that a figure may be: in its own unit, as a multiple of its baseline, or both.</summary>
public readonly record struct Limit(double? Most, double? Times)
{
    /// <summary>Little more than its own batches cost, and never under 60 frames a second.</summary>
    public static Limit Frame => new(1000.0 / 60, Times: 1.3);

    /// <summary>One frame may be missed.</summary>
    public static Limit LongestFrame => Absolute(33);

    public static Limit Absolute(double most) => new(most, Times: null);

    public static Limit TimesBaseline(double times) => new(Most: null, times);

    public bool Admits(double ours, double baseline) =>
        !double.IsNaN(ours) && !double.IsNaN(baseline) && !(ours > Most) && !(ours > baseline * Times);

    public string ToString(string unit) => $"{Times:0.###x} {Most:0.#}{(Most is null ? "" : unit)}".Trim();
}
