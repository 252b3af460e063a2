using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>
/// Every request of a stop's own steps and of its drills is refused, delayed, lost and forged, each in a new game.
/// </summary>
public sealed class RequestCases(Stop stop)
{
    private const double Aftermath = 3, UntilSentAgain = 15;

    private static readonly Mishap[] Mishaps = [Mishap.Refused, Mishap.Late, Mishap.Lost];

    private readonly HashSet<string> tried = [], overheard = [], forged = [];

    public List<Verdict> Run()
    {
        List<Verdict> verdicts = [];
        foreach (var drill in stop.Requests.Prepend<Drill?>(null).Where(drill => drill is not null || !stop.Steps.IsEmpty))
        {
            var (paths, verdict) = Rehearse(drill);

            // A way that fails without any mishap is reported by the screen's own cases.
            if (drill is null && verdict.Failure is not null) break;
            if (drill is not null) verdicts.Add(verdict);
            if (verdict.Failure is null)
                verdicts.AddRange(paths.Where(tried.Add).SelectMany(_ => Mishaps, (path, mishap) => Suffer(drill, path, mishap)));
            if (verdict.Failure is null && !forged.IsSupersetOf(overheard)) verdicts.Add(Forge(drill));
        }
        return verdicts;
    }

    /// <summary>What the player sees of their belongings must be what the server has.</summary>
    private static List<string> Untruths(Journey game) =>
        DataManage.GetInstance().playerData is null || !Ways.IsHome(game) ? [] : Agreement.Differences(game);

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

    private (List<string> Paths, Verdict Verdict) Rehearse(Drill? drill)
    {
        (List<string> paths, Verdict verdict) = ([], null!);
        Visit.Play(stop, visit => verdict = Verdict.On(visit, drill?.Name ?? "way", () =>
        {
            GoUpTo(visit, drill);
            visit.Game.Line.Requests.Clear();
            visit.Game.Line.Wiretap = (request, _) => overheard.Add(request.Path);
            if (drill is not null) visit.Game.Sleep(Absence.Seconds);
            Do(visit, drill);
            paths = visit.Game.Line.Requests.ConvertAll(request => request.Path);
            return drill is not null && paths is [] ? ["It sends no request that awaits a reply"] : [];
        }));
        return (paths, verdict);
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
            game.Wait(mishap == Mishap.Lost ? UntilSentAgain : Aftermath);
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

    /// <summary>Taps the same spot again and presses the back key while the reply is under way.</summary>
    private static List<string> GrowImpatient(Journey game, string path)
    {
        game.TapAt(Input.PointerPosition);
        game.Wait(1);
        game.TapAt(Input.PointerPosition);
        game.PressBack();
        game.Wait(MemoryLine.LateSeconds - 2);
        var twice = game.Line.Requests.Where(request => request.Path == path && request.HasChanged)
            .CountBy(request => request).Any(same => same.Value > 1);
        game.Wait(1);
        return twice ? ["A second tap, while the reply was under way, was carried out too"] : [];
    }
}
