namespace Yorunami.Tour;

/// <summary>The cases that every stop gets, one after the other in one game for as long as that can get to the stop.</summary>
/// <param name="isLong">
/// Fifty openings and minutes of the monkey, in place of a taste of each; and sleep, covers and haste at every stop.
/// </param>
public sealed class ScreenCases(Stop stop, bool isLong = false)
{
    private const double MonkeyBout = 5;
    private const int StopsForOneSleep = 4, StopsForOneHaste = 5, StopsForOneCover = 6;

    private readonly bool opensAgain = new Route(stop).OpensAgain;

    public List<Verdict> Run()
    {
        Queue<(string Name, Func<Visit, List<string>> Examine)> cases =
            new([("looks", visit => Looks.LastingFaults(visit.Game))]);
        if (isLong || stop.Seed % StopsForOneSleep == 0) cases.Enqueue(("sleeps", Absence.Traces));
        if (isLong) cases.Enqueue(("sleeps and loses its lines", Absence.TracesOfLostLines));
        if (stop.ComesToRest && (isLong || stop.Seed % StopsForOneCover == 0)) cases.Enqueue(("is covered", Covers.Holes));
        if (stop.HasWayBack) cases.Enqueue(("is left", Leave));
        if (opensAgain) cases.Enqueue(("opens again", Reopen));
        if (isLong || stop.Seed % StopsForOneHaste == 0) cases.Enqueue(("Enter without looking", Haste.Losses));
        cases.Enqueue(("monkey", Romp));

        List<Verdict> verdicts = [];
        while (cases.Count > 0)
        {
            Visit.Play(stop, visit =>
            {
                var arrival = Verdict.On(visit, "is reached", () => Arrive(visit));
                if (verdicts is [] || arrival.Failure is not null) verdicts.Add(arrival);
                if (arrival.Failure is not null) cases.Clear();
                while (cases.TryPeek(out var next) && (visit.View != null || next.Examine == Reopen))
                {
                    verdicts.Add(Verdict.On(visit, cases.Dequeue().Name, () => next.Examine(visit)));
                    if (verdicts[^1].Failure is null) continue;

                    // What cannot be left cannot be opened again either, and that is no second fault.
                    if (next.Examine == Leave && opensAgain) cases.Dequeue();
                    return;
                }
            });
        }
        return verdicts;
    }

    private static List<string> Arrive(Visit visit)
    {
        visit.Arrive();
        var stop = visit.Stop;
        return visit.View != null ? [] : [$"{stop.View.Name} has gone again within its opening of {stop.OpeningSeconds} s"];
    }

    private static List<string> Leave(Visit visit)
    {
        visit.Leave();
        return Leaks.Orphans(visit.Game);
    }

    // Steps that spend or gain something need not work twice, and what they gain may pile up.
    private List<string> Reopen(Visit visit)
    {
        try
        {
            var growth = Leaks.Growth(visit.ComeAgain, rounds: isLong ? 50 : 3, weighs: isLong);
            return HasChangedAnything() ? [] : growth;
        }
        catch (InvalidOperationException failure)
        {
            var gist = failure.Message.Split("\nErrors:")[0];
            return HasChangedAnything() ? [] : ["It was left and did not open again (if it isn't meant to, say Once):", gist];
        }

        bool HasChangedAnything() => visit.Game.Line.Requests.Exists(request => request.HasChanged);
    }

    // The monkey soon strays, so it is brought back between its bouts where that is possible.
    private List<string> Romp(Visit visit)
    {
        var monkey = new Monkey(visit.Game, stop.Seed);
        var comesBack = visit.Route.StartsAtHome && visit.Route.Legs.All(leg => leg.OpensAgain);
        for (var end = MonkeyBout; end <= (isLong ? 200 : 20); end += MonkeyBout)
        {
            if (visit.View == null && comesBack) TryToReturn(visit);
            monkey.Play(end);
        }
        visit.DemandWayOut();
        return [];
    }

    private static void TryToReturn(Visit visit)
    {
        visit.DemandWayOut();
        try
        {
            if (Ways.IsHome(visit.Game) && visit.Route.Legs is not []) visit.ComeFromHome();
        }
        catch (Exception)
        {
            // The monkey may have sold or spent what the steps need. What the game logged on the way still counts.
        }
    }
}
