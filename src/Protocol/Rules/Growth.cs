namespace Yorunami.Protocol;

/// <summary>How units and players grow. Client and server must agree on these to the point.</summary>
public static class Growth
{
    /// <summary>What one ticket for room adds to the unit box.</summary>
    public const int UnitPlacesPerTicket = 5;

    /// <summary>How many units one enhancement takes.</summary>
    public const int MostMaterials = 8;

    private const int GoldAStar = 50_000;

    /// <summary>The level that a total of experience reaches from <paramref name="level"/> on, never past the cap.</summary>
    /// <param name="expToLeave">The total at which a given level ends.</param>
    public static int Level(int level, int maxLevel, int exp, Func<int, int> expToLeave)
    {
        while (level < maxLevel && expToLeave(level) <= exp) level++;
        return level;
    }

    /// <summary>The total at which a level begins.</summary>
    public static int ExpAtStartOf(int level, Func<int, int> expToLeave) => level <= 1 ? 0 : expToLeave(level - 1);

    public static int Stat(int atFirstLevel, int perLevel, int level) => atFirstLevel + perLevel * (level - 1);

    /// <summary>The experience that a unit gives when it is fed to another.</summary>
    public static int MaterialExp(int level, int expPerLevel) => level * expPerLevel;

    /// <summary>What one material is worth to the unit that is enhanced.</summary>
    public static int FoodWorth(int materialExp, bool isSameElement) => isSameElement ? HalfAgain(materialExp) : materialExp;

    /// <summary>What a great success makes of all the materials' worth.</summary>
    public static int Lucky(int experience) => HalfAgain(experience);

    public static int TrainingCost(int level, int costPerLevel, int materials) => level * costPerLevel * materials;

    /// <summary>The gold for an evolution or an awakening, by the stars of the form that is left.</summary>
    public static int NextFormCost(int stars) => stars * GoldAStar;

    private static int HalfAgain(int value) => value + (value + 1) / 2;
}
