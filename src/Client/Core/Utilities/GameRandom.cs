namespace Yorunami.Client;

public static class GameRandom
{
    private static readonly PerHost<SeededRandom?> OfSystem = new();
    private static readonly PerHost<SeededRandom?> OfBattle = new();
    private static readonly PerHost<int> LatestBattleSeed = new(() => -1);

    /// <summary>A new generator with a seed, for a value that must be the same each time it is computed.</summary>
    public static SeededRandom GetFixedRandom(int seed) => new(seed);

    /// <summary>
    /// The generator for an action in a battle, which begins anew with the action's seed. Seeds come from the clock, so two
    /// actions in a row can have the same one. Then the sequence goes on, so that the second action gets other numbers.
    /// </summary>
    public static SeededRandom InitBattleCalculateRandom(int seed)
    {
        if (OfBattle.Value is null || seed != LatestBattleSeed.Value)
        {
            LatestBattleSeed.Value = seed;
            OfBattle.Value = new SeededRandom(seed);
        }

        return OfBattle.Value;
    }

    /// <summary>
    /// The generator for an action in a live match. It always begins anew with the action's seed, so that all clients get the
    /// same numbers.
    /// </summary>
    public static SeededRandom RestartBattleCalculateRandom(int seed)
    {
        OfBattle.Value = null;
        return InitBattleCalculateRandom(seed);
    }

    /// <summary>The present generator for actions in a battle. The seed counts only if there is none yet.</summary>
    public static SeededRandom TryInitBattleCalculateRandom(int seed) => OfBattle.Value ??= new SeededRandom(seed);

    /// <summary>
    /// The present generator for actions in a battle. Until the first action begins, this is the generator for everything else.
    /// </summary>
    public static SeededRandom GetBattleCalculateRandom() => OfBattle.Value ?? GetSystemRandom();

    /// <summary>The generator for everything outside of battles. Its numbers are different in each run.</summary>
    public static SeededRandom GetSystemRandom() => OfSystem.Value ??= new SeededRandom(Chance.Range(0, int.MaxValue));
}
