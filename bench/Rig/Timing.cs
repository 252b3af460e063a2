using System.Diagnostics;
using System.Runtime;

namespace Yorunami.Bench;

/// <summary>Measures how long work takes.</summary>
public static class Timing
{
    private static readonly TimeSpan Quiet = TimeSpan.FromSeconds(0.7), LongestWarmUp = TimeSpan.FromSeconds(15);

    /// <summary>
    /// The median time of one call in milliseconds, after the compiler has improved the code. Very short work is timed many
    /// calls at a time.
    /// </summary>
    public static double Milliseconds(Action work, int samples = 200, int callsPerSample = 1)
    {
        WarmUp(work);
        return Median([.. Enumerable.Range(0, samples).Select(_ => Once(work, callsPerSample) / callsPerSample)]);
    }

    /// <summary>The time of these calls in milliseconds, without any warm-up.</summary>
    public static double Once(Action work, int calls = 1)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < calls; i++) work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static double SecondsSinceProcessStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    /// <summary>Does the work until the compiler has stopped improving its code.</summary>
    public static void WarmUp(Action work)
    {
        // The compiler improves code in several rounds, and takes longer the more methods there are. So no fixed time would do.
        var total = Stopwatch.StartNew();
        var quiet = Stopwatch.StartNew();
        while (quiet.Elapsed < Quiet && total.Elapsed < LongestWarmUp)
        {
            var compiled = JitInfo.GetCompiledMethodCount();
            work();
            if (JitInfo.GetCompiledMethodCount() != compiled) quiet.Restart();
        }
    }
}
