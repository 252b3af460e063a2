/*
 * Starts this program again with a switch, a name and one more argument. Measure and Print wait in
 * the parent, while MeasureHere and PrintHere do the work in the child. A figure comes back as a
 * marked line of output, a series' verdict as the exit code.
 */
using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>Measures one side of a benchmark, or a series, by starting this program again.</summary>
internal static class FreshProcess
{
    public const string SideSwitch = "--measure", SeriesSwitch = "--series";
    private const string Mark = "measured ";

    public static double Measure(Benchmark benchmark, string side)
    {
        var start = StartWith(SideSwitch, benchmark.Name, side);
        start.RedirectStandardOutput = true;
        using var process = Process.Start(start)!;
        // Reading comes before waiting, since a child with a full pipe would block and never exit.
        // Without a marked line, as after a crash, the result is NaN.
        var result = process.StandardOutput.ReadToEnd().Split('\n').LastOrDefault(line => line.StartsWith(Mark));
        process.WaitForExit();
        return result is null ? double.NaN : double.Parse(result[Mark.Length..]);
    }

    /// <summary>It prints its own lines.</summary>
    /// <returns>Whether all were within their limits.</returns>
    public static bool Print(Series series, string filter)
    {
        using var process = Process.Start(StartWith(SeriesSwitch, series.Name, filter))!;
        process.WaitForExit();
        return process.ExitCode == 0;
    }

    public static int MeasureHere(string name, string side)
    {
        var benchmark = Benchmark.All.Single(candidate => candidate.Name == name);
        // The leading line break keeps the mark at the start of a line, even after output that
        // ended without one.
        Console.WriteLine($"\n{Mark}{(side == nameof(Benchmark.Ours) ? benchmark.Ours() : benchmark.Baseline())}");
        return 0;
    }

    /// <summary>
    /// Three failed reports give 1, none gives 0. Count goes through the whole series, so a failure
    /// doesn't stop the printing.
    /// </summary>
    public static int PrintHere(string name, string filter) =>
        Math.Sign(Series.All.Single(candidate => candidate.Name == name).Measure(filter).Count(report => !report.Print()));

    private static ProcessStartInfo StartWith(params string[] arguments) =>
        new("dotnet", [typeof(Benchmark).Assembly.Location, .. arguments]);
}
