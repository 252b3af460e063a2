using Yorunami.Protocol;

namespace Yorunami.Tour;

/// <summary>
/// Has every request of a stop refused, delayed, lost and forged, each in a new game. These are the requests of the stop's own
/// steps and of its drills. At some stops everything is also done with double clicks.
/// </summary>
/// <param name="isLong">Whether double clicks are tried at every stop.</param>
public sealed class RequestCases(Stop stop, bool isLong = false)
{
    // In seconds.
    private const double Aftermath = 3, UntilSentAgain = 15;
    private const double ShortestPause = 0.04, LongestPause = 0.34;

    private const int StopsForOneDoubleClick = 8;

    private static readonly Mishap[] Mishaps = [Mishap.Refused, Mishap.Late, Mishap.Lost];

    // The paths whose requests have met every mishap, have been sent at all, and have been forged.
    private readonly HashSet<string> tried = [], overheard = [], forged = [];

    public List<Verdict> Run()
    {
        // Here and below, null stands for the stop's own steps, which lead to it.
        List<Drill?> drills = [.. stop.Requests];
        if (!stop.Steps.IsEmpty) drills.Insert(0, null);

        List<Verdict> verdicts = [];
        foreach (var drill in drills)
        {
            var (paths, effects, verdict) = Rehearse(drill);
            var hasFailed = verdict.Failure is not null;

            // A way that fails without any mishap is reported by the screen's own cases.
            if (drill is null && hasFailed) break;
            if (drill is not null) verdicts.Add(verdict);
            if (hasFailed) continue;

            foreach (var path in paths.Distinct()) verdicts.AddRange(SufferMishaps(drill, path));
            if (isLong || stop.Seed % StopsForOneDoubleClick == 0) verdicts.Add(DoubleClick(drill, effects));
            if (!forged.IsSupersetOf(overheard)) verdicts.Add(Forge(drill));
        }

        return verdicts;
    }

    private static GameView? Top => ViewController.GetInstance().Peek();

    // Where the player's belongings in the client differ from those on the server. None unless the game is at home.
    private static List<string> Untruths(Journey game)
    {
        if (DataManage.GetInstance().playerData is null || !Ways.IsHome(game)) return [];
        return Agreement.Differences(game);
    }

    // How often the server has carried out each request, and what the player has since.
    private static List<string> EffectsOn(Journey game)
    {
        var carriedOut = game.Line.Requests.Where(request => request.HasChanged).CountBy(request => request.Path);
        List<string> effects = [.. carriedOut.Select(request => $"{request.Value} x {request.Key}")];
        if (DataManage.GetInstance().playerData is not null) effects.AddRange(Agreement.Believed());
        return effects;
    }

    private static string NameOf(Drill? drill) => drill?.Name ?? "way";

    private static void GoUpTo(Visit visit, Drill? drill)
    {
        if (drill is null) visit.SetOut();
        else visit.Arrive();
    }

    private static void Do(Visit visit, Drill? drill)
    {
        if (drill is null)
        {
            visit.TakeLastLeg();
            return;
        }

        drill.Do(visit.Game);
        visit.Game.Wait(Aftermath);
    }

    // Does the drill once without any mishap.
    // Returns the paths of its requests, what they have changed, and whether it works.
    private (List<string> Paths, List<string> Effects, Verdict Verdict) Rehearse(Drill? drill)
    {
        List<string> paths = [], effects = [];
        var verdict = Verdict.InNewGame(stop, NameOf(drill), visit =>
        {
            var game = visit.Game;
            GoUpTo(visit, drill);
            game.Line.Requests.Clear();
            game.Line.Wiretap = (request, _) => overheard.Add(request.Path);
            if (drill is not null) game.Sleep(Absence.Seconds);
            Do(visit, drill);
            paths = game.Line.Requests.ConvertAll(request => request.Path);
            effects = EffectsOn(game);
            return drill is not null && paths is [] ? ["It sends no request that awaits a reply"] : [];
        });
        return (paths, effects, verdict);
    }

    // effects: What single clicks have changed. The second halves of double clicks may add nothing.
    private Verdict DoubleClick(Drill? drill, List<string> effects) =>
        Verdict.InNewGame(stop, $"{NameOf(drill)} double-clicked", visit =>
        {
            var game = visit.Game;
            GoUpTo(visit, drill);
            game.Line.Requests.Clear();
            game.DoubleClickSeconds = double.Lerp(ShortestPause, LongestPause, new Random(stop.Seed).NextDouble());
            Do(visit, drill);
            return [.. EffectsOn(game).Except(effects).Select(effect => $"Only double clicks lead to: {effect}")];
        });

    private List<Verdict> SufferMishaps(Drill? drill, string path)
    {
        // Each step goes on with the reply in its own way, so a late reply is tried at each, the other mishaps once.
        var mishaps = tried.Add(path) ? Mishaps : [Mishap.Late];
        return [.. mishaps.Select(mishap => Suffer(drill, path, mishap))];
    }

    private Verdict Suffer(Drill? drill, string path, Mishap mishap) =>
        Verdict.InNewGame(stop, $"{path} {mishap.ToString().ToLowerInvariant()}", visit =>
        {
            var game = visit.Game;
            GoUpTo(visit, drill);
            Strike(visit, drill, path, mishap);
            List<string> faults = [];
            if (mishap == Mishap.Late) faults = GrowImpatient(game, path);
            else game.Wait(mishap == Mishap.Lost ? UntilSentAgain : Aftermath);
            visit.DemandWayOut();
            if (mishap == Mishap.Lost) game.Host.Errors.RemoveAll(entry => entry.Text.Contains("api WaitTimeout"));
            if (mishap == Mishap.Refused) game.Host.Errors.RemoveAll(entry => entry.Text.Contains(ApiInfoCode.ServerFailure));
            return [.. faults, .. Untruths(game)];
        });

    // Forges each request of the drill that has not been forged yet, just before the true one reaches the server.
    private Verdict Forge(Drill? drill)
    {
        List<string> attacked = [];
        var verdict = Verdict.InNewGame(stop, $"{NameOf(drill)} forged", visit =>
        {
            GoUpTo(visit, drill);
            var game = visit.Game;
            List<string> faults = [];
            game.Line.Wiretap = (request, connection) =>
            {
                if (!forged.Add(request.Path)) return;
                var forger = new Forger(game.Server, request);
                faults.AddRange(forger.Attack(connection));
                if (forger.HasTried) attacked.Add(request.Path);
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
        });
        return verdict with { Forged = attacked };
    }

    // Does the drill until the mishap has happened. What follows counts on a reply, so it is broken off.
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

    // Taps the same spot again, and goes back as far as home while the reply is under way.
    private static List<string> GrowImpatient(Journey game, string path)
    {
        var asker = Top;
        var replyAt = Clock.RealTime + MemoryLine.LateSeconds;
        game.TapAgain();
        game.Wait(1);
        game.TapAgain();
        while (Top is not MyPage && Clock.RealTime < replyAt - 3)
        {
            game.Wait(0.5);
            game.Press(Key.Escape);
        }

        game.Wait(replyAt - 1 - Clock.RealTime);
        List<string> faults = [];
        var carriedOut = game.Line.Requests.Where(request => request.Path == path && request.HasChanged);
        if (carriedOut.CountBy(request => request).Any(same => same.Value > 1))
            faults.Add("A second tap, while the reply was under way, was carried out too");

        var topBeforeReply = Top;
        var open = SceneConstant.networkController.Owner.GetAll<ServiceAPI>().ToList();
        game.Wait(1 + Aftermath);
        foreach (var request in open.Where(request => request is { IsDone: false, isAutoKill: true }))
            faults.Add($"{request.GetType().Name} waits for a reply that can't come any more");

        var hasAskerGone = topBeforeReply != asker;
        if (hasAskerGone && Top is { isHideParentPanel: true } next && next != topBeforeReply)
            faults.Add($"The reply opens {next.GetType().Name}, though whoever had asked was gone");
        return faults;
    }
}
