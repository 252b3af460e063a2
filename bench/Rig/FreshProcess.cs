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
        var result = process.StandardOutput.ReadToEnd().Split('\n').LastOrDefault(line => line.StartsWith(Mark));
        process.WaitForExit();
        return result is null ? double.NaN : double.Parse(result[Mark.Length..]);
    }

    /// <summary>Its processes print their own lines.</summary>
    /// <returns>Whether all were within their limits.</returns>
    public static bool Print(Series series, string filter)
    {
        var processes = Enumerable.Range(0, series.ProcessesFor(filter)).Select(share =>
        {
            var start = StartWith(SeriesSwitch, series.Name, filter, $"{share}");
            start.RedirectStandardInput = start.RedirectStandardOutput = true;
            return Process.Start(start)!;
        }).ToList();
        Turns.Lead(processes);
        return processes.TrueForAll(process => process.ExitCode == 0);
    }

    public static int MeasureHere(string name, string side)
    {
        var benchmark = Benchmark.All.Single(candidate => candidate.Name == name);
        Console.WriteLine($"\n{Mark}{(side == nameof(Benchmark.Ours) ? benchmark.Ours() : benchmark.Baseline())}");
        return 0;
    }

    public static int PrintHere(string name, string filter, int share)
    {
        var series = Series.All.Single(candidate => candidate.Name == name);
        return Math.Sign(series.Measure(filter, new Share(share, series.ProcessesFor(filter))).Count(report => !report.Print()));
    }

    private static ProcessStartInfo StartWith(params string[] arguments) =>
        new("dotnet", [typeof(Benchmark).Assembly.Location, .. arguments]);
}
