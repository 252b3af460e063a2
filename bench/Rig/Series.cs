namespace Yorunami.Bench;

/// <summary>
/// Figures that are measured together with their baselines in one process of their own, so that both sides meet the same
/// machine. Every class derived from this is found and run.
/// </summary>
public abstract class Series
{
    public static IEnumerable<Series> All => Found.All<Series>();

    public string Name => GetType().Name;

    public virtual bool HasFiguresFor(string filter) => Name.Contains(filter, StringComparison.OrdinalIgnoreCase);

    /// <summary>More than one must take <see cref="Turns"/>.</summary>
    public virtual int ProcessesFor(string filter) => 1;

    public abstract IEnumerable<Report> Measure(string filter, Share share);
}
