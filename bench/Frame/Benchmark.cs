namespace Yorunami.Bench;

/// <summary>
/// One figure beside its bare baseline; less is better. Every class derived from this is found and run.
/// Each side is measured in a process of its own, so nothing needs cleaning up and nothing is warm by accident.
/// </summary>
public abstract class Benchmark
{
    public static IEnumerable<Benchmark> All => typeof(Benchmark).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract)
        .OrderBy(type => type.Name)
        .Select(type => (Benchmark)Activator.CreateInstance(type)!);

    public string Name => GetType().Name;

    public abstract string Unit { get; }
    public abstract Limit Limit { get; }

    /// <summary>The sides take turns this often; the middle result of each counts.</summary>
    public virtual int Rounds => 3;

    public abstract double Ours();

    /// <summary>The same work by bare library calls.</summary>
    public abstract double Baseline();
}
