using System.Diagnostics;

namespace Yorunami.Tour;

/// <summary>Prints verdicts as they come. One fault that many stops meet is told once.</summary>
internal sealed class Tally
{
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private readonly Dictionary<string, Verdict> told = [];
    private readonly HashSet<string> forged = [];
    private int passed;

    public int Failed { get; private set; }

    /// <summary>In the form of the test runner's own last line.</summary>
    public string Summary => $"{(Failed > 0 ? "Failed" : "Passed")}!  - Failed: {Failed,5}, Passed: {passed,5}, "
        + $"Duration: {watch.Elapsed.TotalSeconds:0} s - the tour";

    /// <summary>For a whole tour: that no request was left out when they were forged.</summary>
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
        var text =
            told.TryAdd(cause, verdict) ? $"{failure}\n{verdict.Files}" : $"The same as {told[cause].Stop}: {told[cause].Case}";
        Console.WriteLine($"  Failed {verdict.Stop}: {verdict.Case}\n    {text.ReplaceLineEndings("\n    ")}");
    }
}
