namespace Yorunami.Tour;

/// <summary>Every stop of every feature.</summary>
public static class Itinerary
{
    public static IReadOnlyList<Stop> All { get; } = [.. Found.All<IStops>().SelectMany(feature => feature.Stops)];

    public static Stop Named(string name) => All.Where(stop => stop.Name == name).ToList() switch
    {
        [var only] => only,
        var named => throw new ArgumentException($"{named.Count} stops are called '{name}'"),
    };

    /// <summary>The stop of that name; else, or with a star at its end, those whose name begins so.</summary>
    public static IEnumerable<Stop> Matching(string name) => All.Any(stop => stop.Name == name)
        ? [Named(name)]
        : All.Where(stop => stop.Name.StartsWith(name.TrimEnd('*'), StringComparison.Ordinal));
}
