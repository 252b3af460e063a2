namespace Yorunami.Pack;

/// <summary>Every number that grows with a level or a chapter. The game is balanced here.</summary>
public static class Curves
{
    public const int Hit = 95, Resistance = 10;
    public const int HardLevels = 12, HardRewards = 2;
    public const double HardEnergy = 1.5;
    public const int RaidLevel = 30, RareRaidLevel = 60, RaidHpFactor = 10, RaidSeconds = 120;

    /// <summary>A raid boss is harder than another: songs without a pause for two minutes must not end it in two fights.</summary>
    public const double RaidGuardFactor = 2.5;

    public const int HighestRank = 100;

    /// <summary>The share of its first level's value that a stat gains with each level.</summary>
    public const double Growth = 0.06, GuardGrowth = 0.025;

    public static readonly Stats Unit = new(Hp: 500, Attack: 100, Magic: 100, Guard: 100, Speed: 100, Luck: 15);

    /// <summary>Enemies strike with their attack, which also rises with the chapter, and heal with their magic.</summary>
    public static Stats Enemy(EnemyRank rank, int level, int chapter)
    {
        var first = rank switch
        {
            EnemyRank.Small => new Stats(Hp: 345, Attack: 120, Magic: 100, Guard: 90, Speed: 85, Luck: 8),
            EnemyRank.SubBoss => new Stats(Hp: 780, Attack: 140, Magic: 100, Guard: 100, Speed: 90, Luck: 10),
            _ => new Stats(Hp: 3000, Attack: 165, Magic: 200, Guard: 115, Speed: 95, Luck: 12),
        };
        var grown = 1 + Growth * (level - 1);
        return first with
        {
            Hp = Whole(first.Hp * grown),
            Attack = Whole(first.Attack * grown * (0.65 + 0.295 * chapter)),
            Magic = Whole(first.Magic * grown),
            Guard = Whole(first.Guard * (1 + GuardGrowth * (level - 1))),
        };
    }

    public static int EnemyExperience(EnemyRank rank, int level) => (15 + level) * Worth(rank);

    public static int EnemyGold(EnemyRank rank, int level) => (500 + 25 * level) * Worth(rank);

    /// <summary>The total experience with which a unit leaves a level.</summary>
    public static int UnitExperience(int level) => 20 * level * level + 80 * level;

    /// <summary>The total experience with which a player leaves a rank.</summary>
    public static int PlayerExperience(int rank) => 15 * rank * rank + 35 * rank;

    public static int PlayerExperienceOfQuest(int energy) => 10 * energy;

    public static int MostEnergy(int rank) => 29 + rank;

    /// <summary>How many enemies come in a quest's first wave, and at most; each wave has one more than the one before.</summary>
    public static (int First, int Most) Crowd(int chapter, int quest) =>
        ((chapter == 1 ? 1 : 2) + (quest >= 5 ? 1 : 0), chapter < 3 ? 3 : 4);

    public static int Whole(double number) => (int)Math.Round(number);

    private static int Worth(EnemyRank rank) => rank switch { EnemyRank.Small => 1, EnemyRank.SubBoss => 2, _ => 5 };
}
