namespace Yorunami.Tour;

/// <summary>Opens a stop again and again, and finds what piles up or stays behind.</summary>
public static class Leaks
{
    private const int RoundsToSettle = 1;
    private const int RoundsAStretch = 10;
    private const long MostBytesARound = 10_000;

    // A closed view is kept for five seconds in case it is wanted again.
    private const double UntilDestroyed = 6;

    private static IEnumerable<(string Event, Delegate Listener)> Listeners =>
        EngineEventManager.GetInstance().AllListeners.Concat(GlobalEvent.inst.AllListeners);

    /// <summary>
    /// The faults after many openings: objects and listeners of which there are more each time. What has not grown in every
    /// single round doesn't count, such as a pool that fills or a badge that comes.
    /// </summary>
    /// <param name="weighs">Whether the heap is weighed too, which takes many rounds to say anything.</param>
    public static List<string> Growth(Action openAgain, int rounds, bool weighs = false)
    {
        for (var round = 0; round < RoundsToSettle; round++) openAgain();

        // How many there were of each thing; only those that have grown in every round so far stay in it.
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
        if (!weighs) return faults;

        var gained = BytesGained(weights);
        if (gained > MostBytesARound) faults.Add($"The heap grows by {gained / 1000} kB or more with every opening");
        return faults;
    }

    /// <summary>
    /// The listeners that destroyed objects have left on an event bus. First it waits until closed views are destroyed.
    /// </summary>
    public static List<string> Orphans(Journey game)
    {
        game.Wait(UntilDestroyed);
        return
        [
            .. Listeners.Where(each => each.Listener.Target is EngineObject owner && owner == null)
                .Select(each => $"{Describe(each)} is left behind by a destroyed object").Distinct(),
        ];
    }

    // The bytes that the heap gains in each round, at the least.
    private static long BytesGained(List<long> weights)
    {
        // Files that were read and are no longer in use may still be in memory or not, and weigh megabytes. So each stretch
        // of rounds counts by its lightest one, and only what the heap gains in every stretch has piled up.
        var stretches = weights.Chunk(RoundsAStretch).Select(stretch => stretch.Min()).ToList();
        return stretches.Zip(stretches.Skip(1), (before, after) => after - before).Min() / RoundsAStretch;
    }

    // How many there are of each kind of object and of each listener.
    private static Dictionary<string, int> Count() =>
        Census.Take().Concat(Listeners.Select(Describe)).CountBy(line => line).ToDictionary();

    private static string Describe((string Event, Delegate Listener) each) =>
        $"the listener {each.Listener.Method.DeclaringType!.FullName!.Split('.')[^1]}."
        + $"{each.Listener.Method.Name} of '{each.Event}'";
}
