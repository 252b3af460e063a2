using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>
/// Every request of a stop's own steps and of its drills is refused, delayed, lost and forged, each in a new game. At some stops
/// all that is done with clicks is also done with double clicks.
/// </summary>
/// <param name="isLong">That at every stop.</param>
public sealed class RequestCases(Stop stop, bool isLong = false)
{
    private const double Aftermath = 3, UntilSentAgain = 15;
    private const double ShortestPause = 0.04, LongestPause = 0.34;
    private const int StopsForOneDoubleClick = 8;

    private static readonly Mishap[] Mishaps = [Mishap.Refused, Mishap.Late, Mishap.Lost];

    private readonly HashSet<string> tried = [], overheard = [], forged = [];

    public List<Verdict> Run()
    {
        List<Verdict> verdicts = [];
        foreach (var drill in stop.Requests.Prepend<Drill?>(null).Where(drill => drill is not null || !stop.Steps.IsEmpty))
        {
            var (paths, effects, verdict) = Rehearse(drill);

            // A way that fails without any mishap is reported by the screen's own cases.
            if (drill is null && verdict.Failure is not null) break;
            if (drill is not null) verdicts.Add(verdict);
            if (verdict.Failure is null)
                verdicts.AddRange(paths.Distinct().SelectMany(MishapsOf, (path, mishap) => Suffer(drill, path, mishap)));
            if (verdict.Failure is null && (isLong || stop.Seed % StopsForOneDoubleClick == 0))
                verdicts.Add(DoubleClick(drill, effects));
            if (verdict.Failure is null && !forged.IsSupersetOf(overheard)) verdicts.Add(Forge(drill));
        }
        return verdicts;
    }

    private static GameView? Top => ViewController.GetInstance().Peek();

    /// <summary>What the player sees of their belongings must be what the server has.</summary>
    private static List<string> Untruths(Journey game) =>
        DataManage.GetInstance().playerData is null || !Ways.IsHome(game) ? [] : Agreement.Differences(game);

    /// <summary>What the server has carried out, and what the player has since.</summary>
    private static List<string> EffectsOn(Journey game) =>
    [
        .. game.Line.Requests.Where(request => request.HasChanged).CountBy(request => request.Path)
            .Select(request => $"{request.Value} x {request.Key}"),
        .. DataManage.GetInstance().playerData is null ? [] : Agreement.Believed(),
    ];

    // Each step goes on with the reply in its own way, and so does each that comes too late for it.
    private IEnumerable<Mishap> MishapsOf(string path) => tried.Add(path) ? Mishaps : [Mishap.Late];

    private static void GoUpTo(Visit visit, Drill? drill)
    {
        if (drill is null) visit.SetOut();
        else visit.Arrive();
    }

    private static void Do(Visit visit, Drill? drill)
    {
        if (drill is null) visit.TakeLastLeg();
        drill?.Do(visit.Game);
        visit.Game.Wait(drill is null ? 0 : Aftermath);
    }

    private (List<string> Paths, List<string> Effects, Verdict Verdict) Rehearse(Drill? drill)
    {
        (List<string> paths, List<string> effects, Verdict verdict) = ([], [], null!);
        Visit.Play(stop, visit => verdict = Verdict.On(visit, drill?.Name ?? "way", () =>
        {
            GoUpTo(visit, drill);
            visit.Game.Line.Requests.Clear();
            visit.Game.Line.Wiretap = (request, _) => overheard.Add(request.Path);
            if (drill is not null) visit.Game.Sleep(Absence.Seconds);
            Do(visit, drill);
            (paths, effects) = (visit.Game.Line.Requests.ConvertAll(request => request.Path), EffectsOn(visit.Game));
            return drill is not null && paths is [] ? ["It sends no request that awaits a reply"] : [];
        }));
        return (paths, effects, verdict);
    }

    /// <param name="effects">Those of single clicks: the second halves may add none.</param>
    private Verdict DoubleClick(Drill? drill, List<string> effects)
    {
        Verdict verdict = null!;
        Visit.Play(stop, visit => verdict = Verdict.On(visit, $"{drill?.Name ?? "way"} double-clicked", () =>
        {
            var game = visit.Game;
            GoUpTo(visit, drill);
            game.Line.Requests.Clear();
            game.DoubleClickSeconds = double.Lerp(ShortestPause, LongestPause, new Random(stop.Seed).NextDouble());
            Do(visit, drill);
            return [.. EffectsOn(game).Except(effects).Select(effect => $"Only double clicks lead to: {effect}")];
        }));
        return verdict;
    }

    private Verdict Suffer(Drill? drill, string path, Mishap mishap)
    {
        Verdict verdict = null!;
        Visit.Play(stop, visit => verdict = Verdict.On(visit, $"{path} {mishap.ToString().ToLowerInvariant()}", () =>
        {
            var game = visit.Game;
            GoUpTo(visit, drill);
            Strike(visit, drill, path, mishap);
            var faults = mishap == Mishap.Late ? GrowImpatient(game, path) : [];
            if (mishap != Mishap.Late) game.Wait(mishap == Mishap.Lost ? UntilSentAgain : Aftermath);
            visit.DemandWayOut();
            if (mishap == Mishap.Lost) game.Host.Errors.RemoveAll(entry => entry.Text.Contains("api WaitTimeout"));
            if (mishap == Mishap.Refused) game.Host.Errors.RemoveAll(entry => entry.Text.Contains(ApiInfoCode.ServerFailure));
            return [.. faults, .. Untruths(game)];
        }));
        return verdict;
    }

    private Verdict Forge(Drill? drill)
    {
        (Verdict verdict, List<string> granted) = (null!, []);
        Visit.Play(stop, visit => verdict = Verdict.On(visit, $"{drill?.Name ?? "way"} forged", () =>
        {
            GoUpTo(visit, drill);
            var (game, faults) = (visit.Game, new List<string>());
            game.Line.Wiretap = (request, connection) =>
            {
                if (!forged.Add(request.Path)) return;
                var forger = new Forger(game.Server, request);
                faults.AddRange(forger.Attack(connection));
                if (forger.HasTried) granted.Add(request.Path);
            };
            game.BreaksOffWhen = () => forged.IsSupersetOf(overheard);
            try
            {
                Do(visit, drill);
            }
            catch (Exception e) when (e is OperationCanceledException or InvalidOperationException)
            {
                // What the server keeps only in memory, such as a search, remembers the forgeries: the way may end here.
                game.Host.Errors.Clear();
            }
            return faults;
        }));
        return verdict with { Forged = granted };
    }

    /// <summary>Acts until the mishap has happened: the steps behind that count on a reply.</summary>
    private static void Strike(Visit visit, Drill? drill, string path, Mishap mishap)
    {
        var game = visit.Game;
        game.Line.Requests.Clear();
        game.Line.Mishaps[path] = mishap;
        game.BreaksOffWhen = () => game.Line.Mishaps.Count == 0;
        try
        {
            Do(visit, drill);
        }
        catch (OperationCanceledException)
        {
        }
        game.BreaksOffWhen = null;
        game.Line.Mishaps.Clear();
    }

    /// <summary>Taps the same spot again, and goes back as far as home while the reply is under way.</summary>
    private static List<string> GrowImpatient(Journey game, string path)
    {
        var (asker, replyAt) = (Top, Clock.RealTime + MemoryLine.LateSeconds);
        game.TapAgain();
        game.Wait(1);
        game.TapAgain();
        while (Top is not MyPage && Clock.RealTime < replyAt - 3)
        {
            game.Wait(0.5);
            game.Press(Key.Escape);
        }

        game.Wait(replyAt - 1 - Clock.RealTime);
        var twice = game.Line.Requests.Where(request => request.Path == path && request.HasChanged)
            .CountBy(request => request).Any(same => same.Value > 1);
        var (found, open) = (Top, SceneConstant.networkController.Owner.GetAll<ServiceAPI>().ToList());
        game.Wait(1 + Aftermath);
        return
        [
            .. twice ? ["A second tap, while the reply was under way, was carried out too"] : Array.Empty<string>(),
            .. open.Where(request => request is { IsDone: false, isAutoKill: true })
                .Select(request => $"{request.GetType().Name} waits for a reply that can't come any more"),
            .. found != asker && Top is { isHideParentPanel: true } next && next != found
                ? [$"The reply opens {next.GetType().Name}, though whoever had asked was gone"] : Array.Empty<string>(),
        ];
    }
}
