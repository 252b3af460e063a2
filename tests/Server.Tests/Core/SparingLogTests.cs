/*
 * Feeds SparingLog from a clock moved by hand and reads what it passes on to a recording log. One
 * test repeats a single failure under changing messages over 25 minutes, the other mixes two
 * faults and a warning at one moment.
 */
using Microsoft.Extensions.Logging;

namespace Yorunami.Server.Tests;

/// <summary>The server's log, which says the same failure only once in ten minutes.</summary>
public sealed class SparingLogTests
{
    private readonly RecordedLog said = new();
    private readonly HandClock clock = new();

    [Fact]
    public void AFullDiskIsSaidOnceWhateverFailsOnItAndThenCounted()
    {
        var log = new SparingLog(said, clock);
        for (var minute = 0; minute < 25; minute++)
        {
            log.LogError(new IOException("full"), "Serving {Path} failed", $"/{minute}");
            log.LogError(new IOException("full"), "{What} failed", "A tick");
            clock.Minutes++;
        }

        // Two errors a minute make 20 in ten minutes. One is said and 19 are counted, which the
        // next one said reports. The second word of each line is the path with its minute.
        Assert.Equal(["/0", "/10", "/20"], said.Errors.Select(line => line.Split(' ')[1]));
        Assert.Contains("(19 times more", said.Errors.Last());
    }

    [Fact]
    public void FaultsInTwoPlacesAreTwoAndWarningsAreAllSaid()
    {
        var log = new SparingLog(said, clock);
        for (var times = 0; times < 2; times++)
        {
            log.LogError(Thrown(() => throw new InvalidOperationException()), "Failed");
            log.LogError(Thrown(() => _ = Array.Empty<int>().Max()), "Failed");
            log.LogWarning("Closing a connection: {Reason}", "too long");
        }

        Assert.Equal((2, 2), (said.Errors.Count, said.Warnings.Count));
    }

    /// <summary>
    /// Really throws the exception, so that it carries the place it came from, which one merely
    /// created does not.
    /// </summary>
    private static Exception Thrown(Action fault) => Record.Exception(fault)!;

    // A clock that the test sets.
    private sealed class HandClock : TimeProvider
    {
        public int Minutes { get; set; }

        /// <summary>
        /// One tick is a second, hence the 60 a minute below.
        /// </summary>
        public override long TimestampFrequency => 1;

        public override long GetTimestamp() => Minutes * 60;
    }
}
