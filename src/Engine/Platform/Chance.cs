namespace Yorunami.Engine;

/// <summary>Random numbers, from a source that each host has for itself.</summary>
public static class Chance
{
    private static Random Random => Host.Service<Source>().Random;

    public static void Seed(int seed) => Host.Service<Source>().Random = new Random(seed);

    /// <summary>A random whole number from min to below max, or min if there is none.</summary>
    public static int Range(int min, int max) => max <= min ? min : Random.Next(min, max);

    /// <summary>A random number from min to max, both included.</summary>
    public static float Range(float min, float max) => float.Lerp(min, max, Random.Next((1 << 24) + 1) / (float)(1 << 24));

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    private sealed class Source : HostService
    {
        public Random Random { get; set; } = new();
    }
}
