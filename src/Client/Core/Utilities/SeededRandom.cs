namespace Yorunami.Client;

/// <summary>
/// Knuth's subtractive generator. PVP peers replay each other's actions with it, so every step must stay as it is.
/// </summary>
public sealed class SeededRandom
{
    private const int Modulus = int.MaxValue;
    private const int SeedBase = 161803398;
    private const int Length = 55;

    private readonly int[] state = new int[Length + 1];
    private int inext;
    private int inextp = 31;

    public SeededRandom(int seed)
    {
        int previous = state[Length] = SeedBase - (seed < 0 ? -seed : seed);
        int next = 1;
        for (int i = 1; i < Length; i++)
        {
            state[21 * i % Length] = next;
            (previous, next) = (next, Subtract(previous, next));
        }

        for (int round = 0; round < 4; round++)
        {
            for (int i = 1; i <= Length; i++)
                state[i] = Subtract(state[i], state[1 + (i + 30) % Length]);
        }
    }

    /// <summary>From <paramref name="min"/> up to, but without, <paramref name="max"/>. No choice, no draw.</summary>
    public int Next(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
        uint span = (uint)(max - min);
        return span <= 1 ? min : (int)(uint)(Sample() * span) + min;
    }

    /// <summary>From 0 up to, but without, <paramref name="max"/>. Always draws.</summary>
    public int Next(int max)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(max);
        return (int)(Sample() * max);
    }

    private double Sample()
    {
        inext = inext % Length + 1;
        inextp = inextp % Length + 1;
        state[inext] = Subtract(state[inext], state[inextp]);
        return state[inext] * (1.0 / Modulus);
    }

    private static int Subtract(int a, int b) => a - b < 0 ? a - b + Modulus : a - b;
}
