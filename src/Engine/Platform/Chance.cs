namespace Yorunami.Engine;

/// <summary>Random numbers, from a source that each host has for itself.</summary>
public static class Chance
{
    // Between 0 and 1, a float can hold this many steps exactly.
    private const int FloatSteps = 1 << 24;

    private static Random Random => Host.Service<Source>().Random;

    public static void Seed(int seed) => Host.Service<Source>().Random = new Random(seed);

    /// <summary>A random whole number from min to below max, or min if max isn't greater.</summary>
    public static int Range(int min, int max) => max <= min ? min : Random.Next(min, max);

    /// <summary>A random number from min to max, both included.</summary>
    public static float Range(float min, float max) => float.Lerp(min, max, Random.Next(FloatSteps + 1) / (float)FloatSteps);

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    private sealed class Source : HostService
    {
        public Random Random { get; set; } = new();
    }
}
