using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>Measures one side of a benchmark by starting this program again.</summary>
internal static class FreshProcess
{
    public const string Switch = "--measure";
    private const string Mark = "measured ";

    public static double Measure(Benchmark benchmark, string side)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Benchmark).Assembly.Location, Switch, benchmark.Name, side]);
        start.RedirectStandardOutput = true;
        using var process = Process.Start(start)!;
        var result = process.StandardOutput.ReadToEnd().Split('\n').LastOrDefault(line => line.StartsWith(Mark));
        process.WaitForExit();
        return result is null ? double.NaN : double.Parse(result[Mark.Length..]);
    }

    public static int MeasureHere(string name, string side)
    {
        var benchmark = Benchmark.All.Single(candidate => candidate.Name == name);
        Console.WriteLine($"\n{Mark}{(side == nameof(Benchmark.Ours) ? benchmark.Ours() : benchmark.Baseline())}");
        return 0;
    }
}
