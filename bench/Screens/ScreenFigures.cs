using Yorunami.Client;
using Yorunami.TestHost;
using Yorunami.Tour;

namespace Yorunami.Bench;

/// <summary>
/// Measures for every stop of the tour how long it takes to be ready, the time of a frame, what it allocates at rest, and the
/// longest frame of each of its motions. Other work of the machine may slow a frame down, so a stop with a figure near its
/// limit is visited again, and the median counts. The filter "Screen" stands for all stops. Others are named with commas
/// between them, by their names or how these begin.
/// </summary>
internal sealed class ScreenFigures : Series
{
    private const int Samples = 8, FramesAtRest = 60, FewestStopsEach = 12, MostVisits = 3;

    // How many frames at rest don't count. A countdown has a new text every second, for example.
    private const int FramesThatMayAllocate = 6;

    public override bool HasFiguresFor(string filter) => StopsFor(filter).Count > 0;

    public override int ProcessesFor(string filter) =>
        Math.Clamp(StopsFor(filter).Count / FewestStopsEach, 1, Environment.ProcessorCount);

    public override IEnumerable<Report> Measure(string filter, Share share)
    {
        var stops = share.Of(StopsFor(filter));

        // In the game the compiler is done before the title is, and has had seconds to improve what runs in every frame.
        CodeWarmUp.Start(typeof(ClientProgram).Assembly).Wait();
        Visit.Play(Itinerary.Named("home"), WarmUp);
        return stops.SelectMany(MeasureAt);
    }

    // Draws the home screen until the compiler has stopped improving its code.
    private static void WarmUp(Visit visit)
    {
        var meter = new FrameMeter(visit.Game);
        visit.Arrive();
        meter.DrawsWhen = () => true;
        Timing.WarmUp(() => visit.Game.Host.Step());
    }

    private static IEnumerable<Report> MeasureAt(Stop stop)
    {
        List<Report> reports = [];
        for (var visit = 0; visit < MostVisits; visit++)
        {
            reports.AddRange(MeasureOnce(stop));
            if (reports.TrueForAll(report => report.IsEasilyWithinLimit)) break;
        }

        return reports.GroupBy(report => report.Name).Select(Middle);

        static Report Middle(IEnumerable<Report> same)
        {
            var ordered = same.OrderBy(report => report.Used).ToList();
            return ordered[ordered.Count / 2];
        }
    }

    private static List<Report> MeasureOnce(Stop stop)
    {
        List<Report> reports = [];
        try
        {
            Visit.Play(stop, visit => reports.AddRange(MeasureIn(visit)));
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{stop}: {error.Message.Split(Journey.OutlineHeading)[0]}");
            reports.Add(new Report($"{stop}", "", default, double.NaN, double.NaN));
        }

        return reports;
    }

    private static IEnumerable<Report> MeasureIn(Visit visit)
    {
        var stop = visit.Stop;
        var game = visit.Game;
        var meter = new FrameMeter(visit.Game);
        visit.Approach();
        meter.Prime();
        var ready = meter.Alone(() => TimeUntilReady(visit, meter));
        meter.DrawsWhen = FrameMeter.NowAndThen;
        game.Wait(stop.OpeningSeconds);

        meter.DrawsWhen = () => true;
        game.Host.Step();
        var bytes = stop.ComesToRest ? BytesAtRest(game, meter) : (double?)null;
        var (frame, motions) = meter.Alone(() => (FrameOf(visit, meter), stop.Motions.Select(LongestFrameOf).ToList()));
        yield return frame;
        if (ready is { } time) yield return new Report($"{stop} ready", "ms", Limit.Absolute(100), time, frame.Baseline);
        if (bytes is { } some) yield return new Report($"{stop} at rest", "B", Limit.Absolute(0), some, 0);
        foreach (var (motion, longest) in stop.Motions.Zip(motions))
            yield return new Report($"{stop} {motion.Name}", "ms", Limit.LongestFrame, longest, frame.Baseline);

        double LongestFrameOf(Drill motion) => meter.Of(() => Play(motion, game)).Max(each => each.Milliseconds);
    }

    // The time of a frame of the stop, beside its replay.
    private static Report FrameOf(Visit visit, FrameMeter meter)
    {
        // The scene stands still, so a slower frame only tells of the machine: the lower quartile counts.
        meter.DrawsWhen = () => true;
        var frames = new BareReplay().Beside(() => meter.Of(() => visit.Game.Host.Step())[0].Milliseconds, Samples);
        var ours = frames.Select(frame => frame.Ours).Order().ElementAt(Samples / 4);
        var replay = frames.Select(frame => frame.Replay).Order().ElementAt(Samples / 4);
        return new Report($"{visit.Stop} frame", "ms", Limit.Frame, ours, replay);
    }

    // How long the stop takes to be ready: the frame that builds its view, and its first two pictures, in which it fills itself.
    // Null for what is no view, was there before, or comes with a new scene.
    private static double? TimeUntilReady(Visit visit, FrameMeter meter)
    {
        const int FramesOfAPageChange = 90;
        var wasThere = visit.View != null;
        var changesScene = false;
        meter.DrawsWhen = () =>
        {
            changesScene |= SceneConstant.changeSceneLoading != null && SceneConstant.changeSceneLoading.Owner.IsActive;
            return !wasThere && visit.View != null;
        };
        var frames = meter.Of(() =>
        {
            visit.Enter();
            visit.Game.Host.StepFrames(2);
        });
        if (wasThere || changesScene || visit.View is not GameView) return null;

        var first = frames.FindIndex(frame => frame.IsDrawn);
        var building = frames[..first].TakeLast(FramesOfAPageChange).Select(frame => frame.Milliseconds).DefaultIfEmpty().Max();
        return building + frames[first..].Take(2).Sum(frame => frame.Milliseconds);
    }

    // The bytes that a frame allocates while nothing happens at the stop.
    private static double BytesAtRest(Journey game, FrameMeter meter)
    {
        meter.DrawsWhen = () => Clock.FrameCount % 6 == 0;

        // The connection's keep-alive may fall into one second, so there are two more tries.
        if (BytesInASecond() == 0) return 0;
        return Math.Min(BytesInASecond(), BytesInASecond());

        double BytesInASecond()
        {
            var bytes = meter.Of(() => game.Host.StepFrames(FramesAtRest)).Select(frame => frame.Bytes);
            return bytes.Order().SkipLast(FramesThatMayAllocate).Average();
        }
    }

    // Sets something in motion, and runs the frames until a second after that.
    private static void Play(Drill motion, Journey game)
    {
        motion.Do(game);
        game.Wait(1);
    }

    private List<Stop> StopsFor(string filter) =>
        [.. base.HasFiguresFor(filter) ? Itinerary.All : filter.Split(',').SelectMany(Itinerary.Matching)];
}
