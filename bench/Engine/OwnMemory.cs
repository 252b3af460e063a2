namespace Yorunami.Bench;

/// <summary>
/// The memory that this process has to itself. Files that it maps, most of them the code of the driver and the runtime, don't
/// count: the system shares them among programs, and drops their pages whenever it needs the room.
/// </summary>
internal static class OwnMemory
{
    private const string Status = "/proc/self/status";

    private static readonly string[] Parts = ["RssAnon:", "RssShmem:"];
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(20);

    public static double Megabytes
    {
        get
        {
            // A line is like "RssAnon:   10240 kB".
            var lines = File.ReadLines(Status).Where(line => Array.Exists(Parts, line.StartsWith));
            return lines.Sum(line => double.Parse(line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)[1])) / 1024;
        }
    }

    /// <summary>The most megabytes that the process has to itself while it does some work.</summary>
    public static double MostDuring(Action work)
    {
        var most = 0.0;
        using var ended = new ManualResetEventSlim();
        var watcher = Task.Factory.StartNew(
            () =>
            {
                do most = Math.Max(most, Megabytes);
                while (!ended.Wait(BetweenLooks));
            },
            TaskCreationOptions.LongRunning);
        work();
        ended.Set();
        watcher.Wait();
        return Math.Round(most);
    }
}
