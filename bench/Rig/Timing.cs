using System.Diagnostics;
using System.Runtime;

namespace Yorunami.Bench;

public static class Timing
{
    private static readonly TimeSpan Quiet = TimeSpan.FromSeconds(0.7), LongestWarmUp = TimeSpan.FromSeconds(15);

    /// <summary>
    /// The middle time of one call, once the compiler has settled. Very short work is timed many calls at a time.
    /// </summary>
    public static double Milliseconds(Action work, int samples = 200, int callsPerSample = 1)
    {
        WarmUp(work);
        return Median([.. Enumerable.Range(0, samples).Select(_ => Once(work, callsPerSample) / callsPerSample)]);
    }

    /// <summary>The time of the calls as they are, cold or warm.</summary>
    public static double Once(Action work, int calls = 1)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < calls; i++) work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static double SecondsSinceProcessStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    // The compiler improves code in several rounds, and needs the longer the more methods the work has: a fixed time won't do.
    public static void WarmUp(Action work)
    {
        var (total, quiet) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        while (quiet.Elapsed < Quiet && total.Elapsed < LongestWarmUp)
        {
            var compiled = JitInfo.GetCompiledMethodCount();
            work();
            if (JitInfo.GetCompiledMethodCount() != compiled) quiet.Restart();
        }
    }
}
