using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Yorunami.Tour;

/// <summary>
/// Shares jobs out among copies of this program, each of which plays one game after another. A copy that dies or hangs
/// costs one job.
/// </summary>
internal static class Crew
{
    public const string Switch = "--work";

    private const string Mark = "verdicts ";

    // Starting a copy costs as much as several jobs.
    private const int FewestJobsEach = 6;

    private static readonly TimeSpan LongestJob = TimeSpan.FromMinutes(10);

    /// <param name="report">Called for one verdict at a time.</param>
    public static void Do(List<Job> jobs, Action<Verdict> report)
    {
        var waiting = new ConcurrentQueue<Job>(jobs);
        var size = Math.Clamp(
            jobs.Sum(job => job.Kind == JobKind.Ordeal ? FewestJobsEach : 1) / FewestJobsEach, 1, Environment.ProcessorCount);
        Task.WaitAll(Enumerable.Range(0, size).Select(_ => Task.Run(async () =>
        {
            while (!waiting.IsEmpty) await Employ(waiting, report);
        })));
    }

    /// <summary>The copy's side.</summary>
    public static int Work()
    {
        while (Console.ReadLine() is { } line)
            Console.WriteLine($"\n{Mark}{JsonSerializer.Serialize(JsonSerializer.Deserialize<Job>(line)!.Do())}");
        return 0;
    }

    private static async Task Employ(ConcurrentQueue<Job> waiting, Action<Verdict> report)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Crew).Assembly.Location, Switch]);
        start.RedirectStandardInput = start.RedirectStandardOutput = true;

        // 64 MB between two collections, in place of 6: they were a fifth of the work.
        start.Environment["DOTNET_GCgen0size"] = "4000000";
        start.Environment["DOTNET_gcConcurrent"] = "0";
        using var worker = Process.Start(start)!;
        while (waiting.TryDequeue(out var job))
        {
            await worker.StandardInput.WriteLineAsync(JsonSerializer.Serialize(job));
            var verdicts = await Answer(worker);
            lock (waiting) (verdicts ?? [new Verdict(job.Stop, $"{job.Kind}", "Its process died or hung")]).ForEach(report);
            if (verdicts is null) break;
        }
        worker.Kill();
    }

    private static async Task<List<Verdict>?> Answer(Process worker)
    {
        using var patience = new CancellationTokenSource(LongestJob);
        await using var end = patience.Token.Register(worker.Kill);
        while (await worker.StandardOutput.ReadLineAsync(CancellationToken.None) is { } line)
            if (line.StartsWith(Mark)) return JsonSerializer.Deserialize<List<Verdict>>(line[Mark.Length..]);
        return null;
    }
}
