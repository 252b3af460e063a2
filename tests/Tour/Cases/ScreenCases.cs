namespace Yorunami.Tour;

/// <summary>The cases that every stop gets. One game plays as many of them as it can, and a new one goes on from there.</summary>
/// <param name="isLong">
/// Whether the stop is opened fifty times and the monkey plays for minutes, in place of a taste of each. Then sleep, covers and
/// haste are also tried at every stop.
/// </param>
public sealed class ScreenCases(Stop stop, bool isLong = false)
{
    private const double MonkeyBout = 5;
    private const int StopsForOneSleep = 4, StopsForOneHaste = 5, StopsForOneCover = 6;

    private readonly bool opensAgain = new Route(stop).OpensAgain;
    private readonly Queue<(string Name, Func<Visit, List<string>> Examine)> cases = [];
    private readonly List<Verdict> verdicts = [];

    public List<Verdict> Run()
    {
        PlanCases();
        while (cases.Count > 0) Visit.Play(stop, PlayCases);
        return verdicts;
    }

    private void PlanCases()
    {
        cases.Enqueue(("looks", visit => Looks.LastingFaults(visit.Game)));
        if (isLong || stop.Seed % StopsForOneSleep == 0) cases.Enqueue(("sleeps", Absence.Traces));
        if (isLong) cases.Enqueue(("sleeps and loses its lines", Absence.TracesOfLostLines));
        if (stop.ComesToRest && (isLong || stop.Seed % StopsForOneCover == 0)) cases.Enqueue(("is covered", Covers.Holes));
        if (stop.HasWayBack) cases.Enqueue(("is left", Leave));
        if (opensAgain) cases.Enqueue(("opens again", Reopen));
        if (isLong || stop.Seed % StopsForOneHaste == 0) cases.Enqueue(("Enter without looking", Haste.Losses));
        cases.Enqueue(("monkey", Romp));
    }

    // Plays the next cases in one game, until one fails or the stop is no longer there.
    private void PlayCases(Visit visit)
    {
        // Only the first arrival is told, or one that fails.
        var arrival = Verdict.On(visit, "is reached", () => Arrive(visit));
        var hasArrived = arrival.Failure is null;
        if (verdicts is [] || !hasArrived) verdicts.Add(arrival);
        if (!hasArrived)
        {
            cases.Clear();
            return;
        }

        while (cases.TryPeek(out var next))
        {
            // Opening again is the one case that doesn't begin at the stop.
            if (visit.View == null && next.Examine != Reopen) return;

            cases.Dequeue();
            var verdict = Verdict.On(visit, next.Name, () => next.Examine(visit));
            verdicts.Add(verdict);
            if (verdict.Failure is null) continue;

            // What cannot be left cannot be opened again either, and that is no second fault.
            if (next.Examine == Leave && opensAgain) cases.Dequeue();
            return;
        }
    }

    private static List<string> Arrive(Visit visit)
    {
        visit.Arrive();
        if (visit.View != null) return [];
        return [$"{visit.Stop.View.Name} has gone again within its opening of {visit.Stop.OpeningSeconds} s"];
    }

    private static List<string> Leave(Visit visit)
    {
        visit.Leave();
        return Leaks.Orphans(visit.Game);
    }

    private List<string> Reopen(Visit visit)
    {
        try
        {
            // What the steps gain may pile up.
            var growth = Leaks.Growth(visit.ComeAgain, rounds: isLong ? 50 : 3, weighs: isLong);
            return HasChangedAnything() ? [] : growth;
        }
        catch (InvalidOperationException failure)
        {
            // Steps that spend or gain something need not work twice.
            if (HasChangedAnything()) return [];
            var gist = failure.Message.Split("\nErrors:")[0];
            return ["It was left and did not open again (if it isn't meant to, say Once):", gist];
        }

        bool HasChangedAnything() => visit.Game.Line.Requests.Exists(request => request.HasChanged);
    }

    private List<string> Romp(Visit visit)
    {
        // The monkey soon strays, so it is brought back between its bouts where that is possible.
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
