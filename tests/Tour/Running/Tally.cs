using System.Diagnostics;

namespace Yorunami.Tour;

/// <summary>Prints and counts verdicts as they come. A fault that many stops meet is printed in full only once.</summary>
internal sealed class Tally
{
    private readonly Stopwatch watch = Stopwatch.StartNew();

    // The first verdict that named each fault.
    private readonly Dictionary<string, Verdict> told = [];
    private readonly HashSet<string> forged = [];
    private int passed;

    public int Failed { get; private set; }

    /// <summary>The line that sums up the run, in the form of the test runner's own last line.</summary>
    public string Summary => $"{(Failed > 0 ? "Failed" : "Passed")}!  - Failed: {Failed,5}, Passed: {passed,5}, "
        + $"Duration: {watch.Elapsed.TotalSeconds:0} s - the tour";

    /// <summary>Adds a verdict on whether every request was forged somewhere. Only a whole tour can pass this.</summary>
    public void DemandEveryPath()
    {
        var missing = PathsToForge.OnTour.Except(forged).ToList();
        Add(new Verdict("tour", "every path is forged", missing is [] ? null : $"Not forged: {string.Join(' ', missing)}"));
    }

    public void Add(Verdict verdict)
    {
        forged.UnionWith(verdict.Forged);
        if (verdict.Failure is not { } failure)
        {
            passed++;
            if (verdict.Files != "") Console.WriteLine(verdict.Files);
            return;
        }

        Failed++;
        var cause = failure.Split('\n').FirstOrDefault(line => line.StartsWith("Error: ")) ?? failure;
        var text = $"{failure}\n{verdict.Files}";
        if (!told.TryAdd(cause, verdict)) text = $"The same as {told[cause].Stop}: {told[cause].Case}";
        Console.WriteLine($"  Failed {verdict.Stop}: {verdict.Case}\n    {text.ReplaceLineEndings("\n    ")}");
    }
}
