namespace Yorunami.Tour;

/// <summary>The whole tour: all stops of all features.</summary>
public static class Itinerary
{
    public static IReadOnlyList<Stop> All { get; } = [.. Found.All<IStops>().SelectMany(feature => feature.Stops)];

    public static Stop Named(string name)
    {
        var named = All.Where(stop => stop.Name == name).ToList();
        return named is [var only] ? only : throw new ArgumentException($"{named.Count} stops are called '{name}'");
    }

    /// <summary>
    /// The stop of this name. If there is none, or with a star at the name's end, all stops whose names begin like this.
    /// </summary>
    public static IEnumerable<Stop> Matching(string name) => All.Any(stop => stop.Name == name)
        ? [Named(name)]
        : All.Where(stop => stop.Name.StartsWith(name.TrimEnd('*'), StringComparison.Ordinal));
}
