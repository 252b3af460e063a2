namespace Yorunami.Tour;

/// <summary>Opens a stop again and again, and finds what piles up or stays behind.</summary>
public static class Leaks
{
    private const int RoundsToSettle = 1;
    private const int RoundsAStretch = 10;
    private const long BytesARound = 10_000;

    // A closed view is kept for five seconds in case it is wanted again.
    private const double UntilDestroyed = 6;

    private static IEnumerable<(string Event, Delegate Listener)> Listeners =>
        EngineEventManager.GetInstance().AllListeners.Concat(GlobalEvent.inst.AllListeners);

    /// <summary>Only what has grown in every single round counts: a pool that fills or a badge that comes does not.</summary>
    /// <param name="weighs">Also weighs the heap, which takes many rounds to say anything.</param>
    public static List<string> Growth(Action openAgain, int rounds, bool weighs = false)
    {
        for (var round = 0; round < RoundsToSettle; round++) openAgain();
        var first = Count();
        var growing = first;
        List<long> weights = [];
        for (var round = 0; round < rounds && (weighs || growing.Count > 0); round++)
        {
            openAgain();
            if (weighs) weights.Add(GC.GetTotalMemory(forceFullCollection: true));
            var before = growing;
            growing = Count().Where(now => now.Value > before.GetValueOrDefault(now.Key, int.MaxValue)).ToDictionary();
        }

        var faults = growing.OrderBy(each => each.Key.Length).Take(5)
            .Select(each => $"More with every opening: {each.Key}, from {first[each.Key]} to {each.Value} in {rounds} rounds")
            .ToList();
        if (weighs && BytesGained(weights) is > BytesARound and var gained)
            faults.Add($"The heap grows by {gained / 1000} kB or more with every opening");
        return faults;
    }

    /// <summary>Once the closed views are destroyed: their listeners that are still on a bus.</summary>
    public static List<string> Orphans(Journey game)
    {
        game.Wait(UntilDestroyed);
        return
        [
            .. Listeners.Where(each => each.Listener.Target is EngineObject owner && owner == null)
                .Select(each => $"{Describe(each)} is left behind by a destroyed object").Distinct(),
        ];
    }

    // What was read and is not in use may still be there or not, and weighs megabytes. So a stretch counts by its lightest
    // round, and only what every stretch has gained has piled up.
    private static long BytesGained(List<long> weights)
    {
        var stretches = weights.Chunk(RoundsAStretch).Select(stretch => stretch.Min()).ToList();
        return stretches.Zip(stretches.Skip(1), (before, after) => after - before).Min() / RoundsAStretch;
    }

    private static Dictionary<string, int> Count() =>
        Census.Take().Concat(Listeners.Select(Describe)).CountBy(line => line).ToDictionary();

    private static string Describe((string Event, Delegate Listener) each) =>
        $"the listener {each.Listener.Method.DeclaringType!.FullName!.Split('.')[^1]}."
        + $"{each.Listener.Method.Name} of '{each.Event}'";
}
