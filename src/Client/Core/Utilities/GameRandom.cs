namespace Yorunami.Client;

/// <summary>The game's sources of reproducible random numbers.</summary>
public static class GameRandom
{
    private static readonly PerHost<SeededRandom?> OfSystem = new();
    private static readonly PerHost<SeededRandom?> OfBattle = new();
    private static readonly PerHost<int> Seed = new(() => -1);

    /// <summary>A fresh generator, for values that must be the same every time they are asked for.</summary>
    public static SeededRandom GetFixedRandom(int seed) => new(seed);

    /// <summary>Seeds the rolls of an action. The seed of the action before continues its sequence instead.</summary>
    public static SeededRandom InitBattleCalculateRandom(int seed)
    {
        if (OfBattle.Value is null || seed != Seed.Value)
        {
            Seed.Value = seed;
            OfBattle.Value = new SeededRandom(seed);
        }

        return OfBattle.Value;
    }

    /// <summary>Starts the seed's sequence from its beginning, also when it was the seed before.</summary>
    public static SeededRandom RestartBattleCalculateRandom(int seed)
    {
        OfBattle.Value = null;
        return InitBattleCalculateRandom(seed);
    }

    public static SeededRandom TryInitBattleCalculateRandom(int seed) => OfBattle.Value ??= new SeededRandom(seed);

    /// <summary>Before the first battle (a unit shouting on a menu) the system generator stands in.</summary>
    public static SeededRandom GetBattleCalculateRandom() => OfBattle.Value ?? GetSystemRandom();

    public static SeededRandom GetSystemRandom() => OfSystem.Value ??= new SeededRandom(Chance.Range(0, int.MaxValue));
}
