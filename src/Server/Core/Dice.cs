namespace Yorunami.Server;

/// <summary>Makes all random choices of the game's rules. A seed in the settings makes them repeatable.</summary>
internal sealed class Dice(ServerSettings settings)
{
    /// <summary>The generator of the present request or deed. Never keep it, since each deed has its own.</summary>
    public Random Random { get; set; } = settings.Seed is { } seed ? new Random(seed) : new Random();

    public bool OneIn(int times) => Random.Next(times) == 0;

    /// <summary>Both ends are included.</summary>
    public int Between(int least, int most) => Random.Next(least, most + 1);

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Random.Next(choices.Count)];

    public T Draw<T>(IReadOnlyCollection<T> choices, Func<T, int> weightOf) => Draw(Random, choices, weightOf);

    public static T Draw<T>(Random random, IReadOnlyCollection<T> choices, Func<T, int> weightOf)
    {
        var rest = random.Next(choices.Sum(weightOf));
        foreach (var choice in choices)
        {
            rest -= weightOf(choice);
            if (rest < 0) return choice;
        }

        throw new InvalidOperationException("There is nothing to draw from.");
    }
}
