namespace Yorunami.Client;

/// <summary>Gives random numbers that are the same again for the same seed.</summary>
public static class GameRandom
{
    private static readonly PerHost<SeededRandom?> OfSystem = new();
    private static readonly PerHost<SeededRandom?> OfBattle = new();
    private static readonly PerHost<int> Seed = new(() => -1);

    /// <summary>A new generator with a seed, for a value that must be the same each time it is computed.</summary>
    public static SeededRandom GetFixedRandom(int seed) => new(seed);

    /// <summary>
    /// The generator for an action in a battle, which begins anew with the action's seed. If the action before had the same
    /// seed, its sequence goes on instead.
    /// </summary>
    public static SeededRandom InitBattleCalculateRandom(int seed)
    {
        if (OfBattle.Value is null || seed != Seed.Value)
        {
            Seed.Value = seed;
            OfBattle.Value = new SeededRandom(seed);
        }

        return OfBattle.Value;
    }

    /// <summary>The generator for an action in a battle. It begins anew even if the action before had the same seed.</summary>
    public static SeededRandom RestartBattleCalculateRandom(int seed)
    {
        OfBattle.Value = null;
        return InitBattleCalculateRandom(seed);
    }

    /// <summary>The generator of the battle. The seed is used only if there is none yet.</summary>
    public static SeededRandom TryInitBattleCalculateRandom(int seed) => OfBattle.Value ??= new SeededRandom(seed);

    /// <summary>
    /// The generator of the battle. Before the first battle it is the system's, such as for a unit that shouts in a menu.
    /// </summary>
    public static SeededRandom GetBattleCalculateRandom() => OfBattle.Value ?? GetSystemRandom();

    public static SeededRandom GetSystemRandom() => OfSystem.Value ??= new SeededRandom(Chance.Range(0, int.MaxValue));
}
