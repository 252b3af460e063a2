namespace Yorunami.Protocol;

/// <summary>The formulas by which units and players grow. Client and server must get exactly the same results.</summary>
public static class Growth
{
    /// <summary>How many more units the player's box can hold after each ticket that enlarges it.</summary>
    public const int UnitPlacesPerTicket = 5;

    /// <summary>The most units that can be used up at once to train another one.</summary>
    public const int MostMaterials = 8;

    private const int GoldPerStar = 50_000;

    /// <summary>The level that a unit or player has reached with a total of experience.</summary>
    /// <param name="level">The level until now.</param>
    /// <param name="expToLeave">The total at which a given level ends.</param>
    public static int Level(int level, int maxLevel, int exp, Func<int, int> expToLeave)
    {
        while (level < maxLevel && expToLeave(level) <= exp) level++;
        return level;
    }

    public static int ExpAtStartOf(int level, Func<int, int> expToLeave) => level <= 1 ? 0 : expToLeave(level - 1);

    public static int Stat(int atFirstLevel, int perLevel, int level) => atFirstLevel + perLevel * (level - 1);

    public static int MaterialExp(int level, int expPerLevel) => level * expPerLevel;

    public static int WithElementBonus(int materialExp, bool isSameElement) =>
        isSameElement ? HalfAgain(materialExp) : materialExp;

    /// <summary>The experience that a unit gains from its materials when its training is a great success.</summary>
    public static int ExpOfGreatSuccess(int experience) => HalfAgain(experience);

    public static int TrainingCost(int level, int goldPerLevel, int materials) => level * goldPerLevel * materials;

    /// <summary>The gold for an evolution or an awakening.</summary>
    /// <param name="stars">The stars of the form that the unit leaves.</param>
    public static int NextFormCost(int stars) => stars * GoldPerStar;

    private static int HalfAgain(int value) => value + (value + 1) / 2;
}
