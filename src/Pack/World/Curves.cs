namespace Yorunami.Pack;

/// <summary>All numbers that grow with a level, a rank or a chapter. This is where the game is balanced.</summary>
public static class Curves
{
    /// <summary>The hit rate and the resistance of all units and enemies, in per cent.</summary>
    public const int Hit = 95, Resistance = 10;

    public const int HardExtraLevels = 12, HardRewardFactor = 2;
    public const double HardEnergyFactor = 1.5;

    public const int RaidLevel = 30, RareRaidLevel = 60, RaidSeconds = 120;
    public const int RaidHpFactor = 10;

    /// <summary>With this guard, even a team that uses one active skill after another needs more than two fights.</summary>
    public const double RaidGuardFactor = 2.5;

    public const int HighestRank = 100;

    /// <summary>How much a stat gains with each level, as a share of its value at level 1. Speed and luck don't grow.</summary>
    public const double Growth = 0.06, GuardGrowth = 0.025;

    /// <summary>The stats of a unit at level 1, before its stars and its type change them.</summary>
    public static readonly Stats Unit = new(Hp: 500, Attack: 100, Magic: 100, Guard: 100, Speed: 100, Luck: 15);

    /// <summary>
    /// The stats of an enemy. Enemies strike with their attack, which also rises with the chapter, and heal with magic.
    /// </summary>
    public static Stats Enemy(EnemyRole role, int level, int chapter)
    {
        var atLevel1 = role switch
        {
            EnemyRole.Small => new Stats(Hp: 345, Attack: 120, Magic: 100, Guard: 90, Speed: 85, Luck: 8),
            EnemyRole.SubBoss => new Stats(Hp: 780, Attack: 140, Magic: 100, Guard: 100, Speed: 90, Luck: 10),
            _ => new Stats(Hp: 3000, Attack: 165, Magic: 200, Guard: 115, Speed: 95, Luck: 12),
        };
        var grown = 1 + Growth * (level - 1);
        return atLevel1 with
        {
            Hp = Rounded(atLevel1.Hp * grown),
            Attack = Rounded(atLevel1.Attack * grown * (0.65 + 0.295 * chapter)),
            Magic = Rounded(atLevel1.Magic * grown),
            Guard = Rounded(atLevel1.Guard * (1 + GuardGrowth * (level - 1))),
        };
    }

    public static int EnemyExperience(EnemyRole role, int level) => (15 + level) * WorthInSmallEnemies(role);

    public static int EnemyGold(EnemyRole role, int level) => (500 + 25 * level) * WorthInSmallEnemies(role);

    /// <summary>The total experience at which a unit of this level reaches the next one.</summary>
    public static int UnitExperience(int level) => 20 * level * level + 80 * level;

    /// <summary>The total experience at which a player of this rank reaches the next one.</summary>
    public static int PlayerExperience(int rank) => 15 * rank * rank + 35 * rank;

    public static int PlayerExperienceOfQuest(int energy) => 10 * energy;

    public static int MostEnergy(int rank) => 29 + rank;

    /// <summary>
    /// How many enemies there are in a quest's first wave, and how many at most in any wave. Each wave has one more than the wave
    /// before.
    /// </summary>
    public static (int First, int Most) Crowd(int chapter, int quest)
    {
        var first = chapter == 1 ? 1 : 2;
        if (quest >= 5) first++;
        return (first, chapter < 3 ? 3 : 4);
    }

    public static int Rounded(double number) => (int)Math.Round(number);

    private static int WorthInSmallEnemies(EnemyRole role) =>
        role switch { EnemyRole.Small => 1, EnemyRole.SubBoss => 2, _ => 5 };
}
