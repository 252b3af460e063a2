/*
 * Checks that logging stays within its size across restarts and that a console which fails to
 * write does no harm.
 */
namespace Yorunami.Engine.Tests;

public class LogFileTests : HostTest
{
    [Fact]
    public void TheLogKeepsItsNewestLinesWithinTwoFilesAlsoOverARestart()
    {
        var folder = Path.Combine(Device.ProfileFolder, "logs");
        // Each run of seven numbers opens the same log anew, so 100 lines mean 15 runs, the last
        // with only 98 and 99.
        foreach (var run in Enumerable.Range(0, 100).Chunk(7))
        {
            using var log = new LogFile(Path.Combine(folder, "game.log"), mostBytes: 400);
            foreach (var number in run) log.Add(default, new LogEntry(LogLevel.Info, $"<color=red>line {number:00}</color>"));
        }

        var files = Directory.GetFiles(folder).OrderDescending().ToList();
        Assert.All(files, file => Assert.InRange(new FileInfo(file).Length, 1, 400));
        var kept = files.SelectMany(File.ReadLines).Select(line => line[^7..]);
        Assert.Equal(Enumerable.Range(80, 20).Select(number => $"line {number}"), kept);
    }

    [Fact]
    public void ATerminalThatTakesNothingStopsNobody()
    {
        var terminal = Console.Error;
        // Writing to /dev/full fails for lack of space, and AutoFlush raises that failure inside
        // WriteToConsole rather than later.
        Console.SetError(new StreamWriter("/dev/full") { AutoFlush = true });
        try
        {
            new LogEntry(LogLevel.Error, "lost").WriteToConsole();
        }
        finally
        {
            Console.SetError(terminal);
        }
    }
}
