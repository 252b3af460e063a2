namespace Yorunami.Engine;

/// <summary>The host's random source.</summary>
public static class Chance
{
    private static Random Random => Host.Service<Source>().Random;

    public static void Seed(int seed) => Host.Service<Source>().Random = new Random(seed);

    /// <summary>The upper bound is excluded; an empty range gives its lower bound.</summary>
    public static int Range(int min, int max) => max <= min ? min : Random.Next(min, max);

    /// <summary>Both bounds are included.</summary>
    public static float Range(float min, float max) => float.Lerp(min, max, Random.Next((1 << 24) + 1) / (float)(1 << 24));

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    private sealed class Source : HostService
    {
        public Random Random { get; set; } = new();
    }
}
