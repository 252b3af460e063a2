namespace Yorunami.Bench;

/// <summary>
/// One figure beside its bare baseline; less is better. Every class derived from this is found and run.
/// Each side is measured in a process of its own, so nothing needs cleaning up and nothing is warm by accident.
/// </summary>
public abstract class Benchmark
{
    public static IEnumerable<Benchmark> All => Found.All<Benchmark>();

    public string Name => GetType().Name;

    public abstract string Unit { get; }
    public abstract Limit Limit { get; }

    /// <summary>
    /// The sides take turns this often; the middle result of each counts. They stop early while all results hold the limit with
    /// room to spare.
    /// </summary>
    public virtual int Rounds => 3;

    /// <summary>Sizes don't mind a busy machine, so several are measured at once.</summary>
    public bool IsSize => Unit.EndsWith('B');

    public abstract double Ours();

    /// <summary>The same work by bare library calls.</summary>
    public abstract double Baseline();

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

    /// <summary>The result that counts, of all rounds'.</summary>
    protected virtual double Choose(List<double> results) => Timing.Median(results);

    private double Counted(List<double> results) => results.Any(double.IsNaN) ? double.NaN : Choose(results);
}
