using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>
/// Lets several processes share a series. They prepare their measurements side by side, which is most of the work. While one of
/// them measures, all others stand still.
/// </summary>
internal static class Turns
{
    private const string Waiting = "waiting for the others";
    private const int CalmMilliseconds = 15, LongestCalming = 40;

    /// <summary>Gives turns to the processes and passes on what they print, until all have ended.</summary>
    public static void Lead(IEnumerable<Process> processes)
    {
        var running = processes.ToList();
        while (running.Count > 0)
        {
            // All get ready. Then each of them measures alone, and after that all go on.
            running = running.FindAll(AwaitItsWaiting);
            List<Process> measured = [];
            foreach (var process in running)
            {
                Resume(process);
                if (AwaitItsWaiting(process)) measured.Add(process);
            }

            measured.ForEach(Resume);
            running = measured;
        }
    }

    /// <summary>Measures something while the other processes stand still. To be called in a process that is led.</summary>
    public static T Alone<T>(Func<T> measure)
    {
        CalmDown();
        Wait();
        try
        {
            return measure();
        }
        finally
        {
            CalmDown();
            Wait();
        }
    }

    // Waits until the leading process lets this one go on.
    private static void Wait()
    {
        Console.WriteLine(Waiting);
        if (Console.ReadLine() is null) Environment.Exit(1);
    }

    // Waits until this process rests, for a while at most. The compiler and the painting of pictures go on after a frame has
    // ended.
    private static void CalmDown()
    {
        for (var i = 0; i < LongestCalming; i++)
        {
            var before = Environment.CpuUsage.TotalTime;
            Thread.Sleep(CalmMilliseconds);
            if ((Environment.CpuUsage.TotalTime - before).TotalMilliseconds < CalmMilliseconds / 2.0) return;
        }
    }

    private static void Resume(Process process) => process.StandardInput.WriteLine();

    // Prints what a process says, until it waits for the others or has ended.
    // Returns whether it waits.
    private static bool AwaitItsWaiting(Process process)
    {
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line == Waiting) return true;
            Console.WriteLine(line);
        }

        process.WaitForExit();
        return false;
    }
}
