namespace Yorunami.Client;

/// <summary>The game's sources of reproducible random numbers.</summary>
public static class GameRandom
{
    private static SeededRandom? systemRandom;
    private static SeededRandom? battleCalculateRandom;
    private static int seedValue = -1;

    /// <summary>A fresh generator, for values that must be the same every time they are asked for.</summary>
    public static SeededRandom GetFixedRandom(int seed) => new(seed);

    /// <summary>Seeds the rolls of an action. The seed of the action before continues its sequence instead.</summary>
    public static SeededRandom InitBattleCalculateRandom(int seed)
    {
        if (battleCalculateRandom is null || seed != seedValue)
        {
            seedValue = seed;
            battleCalculateRandom = new SeededRandom(seed);
        }

        return battleCalculateRandom;
    }

    /// <summary>Starts the seed's sequence from its beginning, also when it was the seed before.</summary>
    public static SeededRandom RestartBattleCalculateRandom(int seed)
    {
        battleCalculateRandom = null;
        return InitBattleCalculateRandom(seed);
    }

    public static SeededRandom TryInitBattleCalculateRandom(int seed) => battleCalculateRandom ??= new SeededRandom(seed);

    /// <summary>Before the first battle (a unit shouting on a menu) the system generator stands in.</summary>
    public static SeededRandom GetBattleCalculateRandom() => battleCalculateRandom ?? GetSystemRandom();

    public static SeededRandom GetSystemRandom() => systemRandom ??= new SeededRandom(Chance.Range(0, int.MaxValue));
}
