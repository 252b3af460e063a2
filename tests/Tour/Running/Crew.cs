using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

namespace Yorunami.Tour;

/// <summary>
/// Shares jobs out among copies of this program, each of which plays one game after another. If a copy dies or hangs, only one
/// job is lost.
/// </summary>
internal static class Crew
{
    /// <summary>The argument that makes the program one of the copies that do jobs.</summary>
    public const string Switch = "--work";

    // How a copy's line begins that holds the verdicts on a job.
    private const string Mark = "verdicts ";

    // Starting a copy costs as much as several jobs.
    private const int FewestJobsEach = 6;

    private static readonly TimeSpan LongestJob = TimeSpan.FromMinutes(10);

    /// <summary>Does all jobs, and returns when the last one is done.</summary>
    /// <param name="report">Called for one verdict at a time.</param>
    public static void Do(List<Job> jobs, Action<Verdict> report)
    {
        // An ordeal is worth a copy of its own.
        var waiting = new ConcurrentQueue<Job>(jobs);
        var load = jobs.Sum(job => job.Kind == JobKind.Ordeal ? FewestJobsEach : 1);
        var size = Math.Clamp(load / FewestJobsEach, 1, Environment.ProcessorCount);
        Task.WaitAll(Enumerable.Range(0, size).Select(_ => Task.Run(async () =>
        {
            while (!waiting.IsEmpty) await Employ(waiting, report);
        })));
    }

    /// <summary>Does the jobs that come in from the leading process, and writes the verdicts on each.</summary>
    public static int Work()
    {
        while (Console.ReadLine() is { } line)
        {
            var verdicts = JsonSerializer.Deserialize<Job>(line)!.Do();
            Console.WriteLine($"\n{Mark}{JsonSerializer.Serialize(verdicts)}");
        }

        return 0;
    }

    // Starts a copy and gives it jobs, until none is left or the copy has died.
    private static async Task Employ(ConcurrentQueue<Job> waiting, Action<Verdict> report)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Crew).Assembly.Location, Switch]);
        start.RedirectStandardInput = true;
        start.RedirectStandardOutput = true;

        // 64 MB between two collections, in place of 6: they were a fifth of the work.
        start.Environment["DOTNET_GCgen0size"] = "4000000";
        start.Environment["DOTNET_gcConcurrent"] = "0";
        using var worker = Process.Start(start)!;
        while (waiting.TryDequeue(out var job))
        {
            await worker.StandardInput.WriteLineAsync(JsonSerializer.Serialize(job));
            var answer = await Answer(worker);
            var verdicts = answer ?? [new Verdict(job.Stop, $"{job.Kind}", "Its process died or hung")];
            lock (waiting) verdicts.ForEach(report);
            if (answer is null) break;
        }

        worker.Kill();
    }

    // The verdicts on the copy's job, or null if the copy has died or hung.
    private static async Task<List<Verdict>?> Answer(Process worker)
    {
        using var patience = new CancellationTokenSource(LongestJob);
        await using var end = patience.Token.Register(worker.Kill);
        while (await worker.StandardOutput.ReadLineAsync(CancellationToken.None) is { } line)
            if (line.StartsWith(Mark)) return JsonSerializer.Deserialize<List<Verdict>>(line[Mark.Length..]);
        return null;
    }
}
