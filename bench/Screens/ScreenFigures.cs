using Yorunami.Client;
using Yorunami.TestHost;
using Yorunami.Tour;

namespace Yorunami.Bench;

/// <summary>
/// For every stop of the tour: the time until it is ready, its frame, what it allocates at rest, and the longest frame of each
/// of its motions. A single frame may catch what the machine does besides: where one comes near its limit, the stop is visited
/// anew, and the middle counts. The filter "Screen" takes all, and stops' names or beginnings, joined by commas, take those.
/// </summary>
internal sealed class ScreenFigures : Series
{
    private const int Samples = 8, FramesAtRest = 60, FewestStopsEach = 12, MostVisits = 3;

    // Countdowns write themselves anew every second.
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
        var visits = 0;
        do reports.AddRange(MeasureOnce(stop));
        while (++visits < MostVisits && !reports.TrueForAll(report => report.IsEasilyWithinLimit));
        return reports.GroupBy(report => report.Name, (_, each) => each.OrderBy(report => report.Used).ElementAt(each.Count() / 2));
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
        var (stop, game, meter) = (visit.Stop, visit.Game, new FrameMeter(visit.Game));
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

    /// <summary>The scene stands still, so its slower frames only tell of the machine.</summary>
    private static Report FrameOf(Visit visit, FrameMeter meter)
    {
        meter.DrawsWhen = () => true;
        var frames = new BareReplay().Beside(() => meter.Of(() => visit.Game.Host.Step())[0].Milliseconds, Samples);
        return new Report($"{visit.Stop} frame", "ms", Limit.Frame,
            frames.Select(frame => frame.Ours).Order().ElementAt(Samples / 4),
            frames.Select(frame => frame.Replay).Order().ElementAt(Samples / 4));
    }

    /// <summary>
    /// The frame that builds the view, and its first two pictures: by the second it has started and filled itself. None for
    /// what is no view, was there before, or comes with a new scene.
    /// </summary>
    private static double? TimeUntilReady(Visit visit, FrameMeter meter)
    {
        const int FramesOfAPageChange = 90;
        var (wasThere, changesScene) = (visit.View != null, false);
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

    private static double BytesAtRest(Journey game, FrameMeter meter)
    {
        meter.DrawsWhen = () => Clock.FrameCount % 6 == 0;
        return Span() is 0 ? 0 : Math.Min(Span(), Span());

        // The connection's keep-alive falls into some.
        double Span() => meter.Of(() => game.Host.StepFrames(FramesAtRest))
            .Select(frame => frame.Bytes).Order().SkipLast(FramesThatMayAllocate).Average();
    }

    private static void Play(Drill motion, Journey game)
    {
        motion.Do(game);
        game.Wait(1);
    }

    private List<Stop> StopsFor(string filter) =>
        [.. base.HasFiguresFor(filter) ? Itinerary.All : filter.Split(',').SelectMany(Itinerary.Matching)];
}
