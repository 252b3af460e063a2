namespace Yorunami.Bench;

/// <summary>
/// Measures one figure of ours, and a bare baseline to compare it with. Less is better. Every class that inherits from this one
/// is found and run. Each of the two sides is measured in a process of its own, so nothing needs cleaning up and nothing is
/// warm by accident.
/// </summary>
public abstract class Benchmark
{
    public static IEnumerable<Benchmark> All => Found.All<Benchmark>();

    public string Name => GetType().Name;

    public abstract string Unit { get; }
    public abstract Limit Limit { get; }

    /// <summary>
    /// How often each side is measured at most; the median counts. If the first results are far below the limit, no more follow.
    /// </summary>
    public virtual int Rounds => 3;

    /// <summary>Whether the figure is a size. A busy machine doesn't change sizes, so several are measured at once.</summary>
    public bool IsSize => Unit.EndsWith('B');

    /// <summary>Measures our side once.</summary>
    public abstract double Ours();

    /// <summary>Measures the baseline once, mostly the same work by bare library calls.</summary>
    public abstract double Baseline();

    /// <summary>Measures both sides, each as often as needed.</summary>
    public Report Measure()
    {
        List<double> ours = [], baselines = [];
        while (ours.Count < Rounds && !IsSettled())
        {
            var own = Task.Factory.StartNew(() => FreshProcess.Measure(this, nameof(Ours)), TaskCreationOptions.LongRunning);
            if (!IsSize) own.Wait();
            if (baselines is [] || Limit.Times is not null) baselines.Add(FreshProcess.Measure(this, nameof(Baseline)));
            ours.Add(own.Result);
        }

        return new Report(Name, Unit, Limit, Counted(ours), Counted(baselines));

        bool IsSettled() =>
            ours is not [] && !ours.Any(double.IsNaN) && Limit.AdmitsEasily(ours.Max(), baselines.Min());
    }

    /// <summary>The result that counts, out of those of all rounds.</summary>
    protected virtual double Choose(List<double> results) => Timing.Median(results);

    private double Counted(List<double> results) => results.Any(double.IsNaN) ? double.NaN : Choose(results);
}
