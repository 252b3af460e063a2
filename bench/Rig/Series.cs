namespace Yorunami.Bench;

/// <summary>
/// Several figures that are measured together in one process, with their baselines, so that both sides meet the same machine.
/// Every class that inherits from this one is found and run.
/// </summary>
public abstract class Series
{
    public static IEnumerable<Series> All => Found.All<Series>();

    public string Name => GetType().Name;

    /// <summary>Whether the filter asks for any of these figures.</summary>
    public virtual bool HasFiguresFor(string filter) => Name.Contains(filter, StringComparison.OrdinalIgnoreCase);

    /// <summary>How many processes share the work. If there are several, they must take <see cref="Turns"/>.</summary>
    public virtual int ProcessesFor(string filter) => 1;

    /// <summary>Measures the part of these figures that falls to this process.</summary>
    public abstract IEnumerable<Report> Measure(string filter, Share share);
}
