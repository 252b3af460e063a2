namespace Yorunami.Bench;

/// <summary>The most that a figure may be: in its own unit, or as a multiple of its baseline.</summary>
public readonly record struct Limit(double Most, bool IsRatio)
{
    public static Limit Absolute(double most) => new(most, IsRatio: false);

    public static Limit TimesBaseline(double most) => new(most, IsRatio: true);
}
