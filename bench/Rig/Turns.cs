using System.Diagnostics;

namespace Yorunami.Bench;

/// <summary>
/// Lets several processes share a series. They get ready side by side, which is most of the work; whenever one of them
/// takes a time, all others stand still.
/// </summary>
internal static class Turns
{
    private const string Waiting = "waiting for the others";
    private const int CalmMilliseconds = 15, LongestCalming = 40;

    /// <summary>Hands out turns and passes on what the processes print, until all have ended.</summary>
    public static void Lead(IEnumerable<Process> processes)
    {
        for (var running = processes.ToList(); running.Count > 0;)
        {
            running.RemoveAll(process => !ComesToWait(process));
            running.RemoveAll(process => !ComesToWait(Resume(process)));
            running.ForEach(process => Resume(process));
        }
    }

    /// <summary>The side of a process that is led.</summary>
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

    private static void Wait()
    {
        Console.WriteLine(Waiting);
        if (Console.ReadLine() is null) Environment.Exit(1);
    }

    // The compiler and the painters of pictures go on behind the frames.
    private static void CalmDown()
    {
        for (var i = 0; i < LongestCalming; i++)
        {
            var before = Environment.CpuUsage.TotalTime;
            Thread.Sleep(CalmMilliseconds);
            if ((Environment.CpuUsage.TotalTime - before).TotalMilliseconds < CalmMilliseconds / 2.0) return;
        }
    }

    private static Process Resume(Process process)
    {
        process.StandardInput.WriteLine();
        return process;
    }

    private static bool ComesToWait(Process process)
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
