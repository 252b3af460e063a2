using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>Measures one side of a benchmark, or a series, by starting this program again.</summary>
internal static class FreshProcess
{
    /// <summary>The arguments with which the program measures one side of a benchmark, or a share of a series.</summary>
    public const string SideSwitch = "--measure", SeriesSwitch = "--series";

    // How the line begins in which such a process tells its result.
    private const string Mark = "measured ";

    /// <summary>Has a process measure one side of a benchmark.</summary>
    /// <returns>The result. It is not a number if the process has failed.</returns>
    public static double Measure(Benchmark benchmark, string side)
    {
        var start = StartWith(SideSwitch, benchmark.Name, side);
        start.RedirectStandardOutput = true;
        using var process = Process.Start(start)!;
        var result = process.StandardOutput.ReadToEnd().Split('\n').LastOrDefault(line => line.StartsWith(Mark));
        process.WaitForExit();
        return result is null ? double.NaN : double.Parse(result[Mark.Length..]);
    }

    /// <summary>Has one or several processes measure a series, and passes on the lines that they print.</summary>
    /// <returns>Whether all figures were within their limits.</returns>
    public static bool Print(Series series, string filter)
    {
        var processes = Enumerable.Range(0, series.ProcessesFor(filter)).Select(share =>
        {
            var start = StartWith(SeriesSwitch, series.Name, filter, $"{share}");
            start.RedirectStandardInput = true;
            start.RedirectStandardOutput = true;
            return Process.Start(start)!;
        }).ToList();
        Turns.Lead(processes);
        return processes.TrueForAll(process => process.ExitCode == 0);
    }

    /// <summary>Measures one side of a benchmark in this process.</summary>
    /// <returns>The program's exit code.</returns>
    public static int MeasureHere(string name, string side)
    {
        var benchmark = Benchmark.All.Single(candidate => candidate.Name == name);
        var result = side == nameof(Benchmark.Ours) ? benchmark.Ours() : benchmark.Baseline();
        Console.WriteLine($"\n{Mark}{result}");
        return 0;
    }

    /// <summary>Measures a share of a series in this process, and prints each figure.</summary>
    /// <returns>The program's exit code: 1 if a figure is over its limit.</returns>
    public static int PrintHere(string name, string filter, int share)
    {
        var series = Series.All.Single(candidate => candidate.Name == name);
        var exitCode = 0;
        foreach (var report in series.Measure(filter, new Share(share, series.ProcessesFor(filter))))
        {
            report.Print();
            if (!report.IsWithinLimit) exitCode = 1;
        }

        return exitCode;
    }

    private static ProcessStartInfo StartWith(params string[] arguments) =>
        new("dotnet", [typeof(Benchmark).Assembly.Location, .. arguments]);
}
