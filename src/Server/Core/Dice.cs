namespace Yorunami.Server;

/// <summary>
/// All chance of the rules. A seed in the settings makes it repeatable, and a deed brings a generator of
/// its own.
/// </summary>
internal sealed class Dice(ServerSettings settings)
{
    /// <summary>Good for the present request or deed only: never keep it.</summary>
    public Random Random { get; set; } = settings.Seed is { } seed ? new Random(seed) : new Random();

    public bool OneIn(int times) => Random.Next(times) == 0;

    /// <summary>Both ends included.</summary>
    public int Between(int least, int most) => Random.Next(least, most + 1);

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Random.Next(choices.Count)];

    public T Draw<T>(IReadOnlyCollection<T> choices, Func<T, int> weightOf) => Draw(Random, choices, weightOf);

    public static T Draw<T>(Random random, IReadOnlyCollection<T> choices, Func<T, int> weightOf)
    {
        var rest = random.Next(choices.Sum(weightOf));
        return choices.First(choice => (rest -= weightOf(choice)) < 0);
    }
}
