namespace Yorunami.Client;

/// <summary>
/// A generator of random numbers, after Knuth's subtractive method. In PVP, each client repeats the actions of the others with
/// it. So it must give the same numbers everywhere, and no step may change.
/// </summary>
public sealed class SeededRandom
{
    // All numbers here, also the bare ones below, are those of the algorithm.
    private const int Modulus = int.MaxValue;
    private const int SeedBase = 161803398;
    private const int Length = 55;

    private readonly int[] state = new int[Length + 1];
    private int inext;
    private int inextp = 31;

    public SeededRandom(int seed)
    {
        // Math.Abs would throw an exception for int.MinValue.
        int previous = SeedBase - (seed < 0 ? -seed : seed);
        state[Length] = previous;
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

    /// <summary>
    /// A number from <paramref name="min"/> up to, but without, <paramref name="max"/>. If there is at most one such number, this
    /// returns <paramref name="min"/>, and the generator stays as it is.
    /// </summary>
    public int Next(int min, int max)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);

        // The span can be too large for an int.
        uint span = (uint)((long)max - min);
        if (span <= 1) return min;
        uint offset = (uint)(Sample() * span);
        return (int)(min + offset);
    }

    /// <summary>A number from 0 up to, but without, <paramref name="max"/>. This always moves the generator on.</summary>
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
