using System.Diagnostics;

namespace Yorunami.Bench;

public static class Timing
{
    private static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(0.7);

    /// <summary>
    /// The middle time of one call, once the compiler has settled. Very short work is timed many calls at a time.
    /// </summary>
    public static double Milliseconds(Action work, int samples = 200, int callsPerSample = 1)
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < WarmUp;) work();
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
}
