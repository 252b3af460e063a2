namespace Yorunami.Protocol;

/// <summary>How units and players grow. Client and server must agree on these to the point.</summary>
public static class Growth
{
    /// <summary>What one ticket for room adds to the unit box.</summary>
    public const int UnitPlacesPerTicket = 5;

    /// <summary>The level that a total of experience reaches from <paramref name="level"/> on, never past the cap.</summary>
    /// <param name="expToLeave">The total at which a given level ends.</param>
    public static int Level(int level, int maxLevel, int exp, Func<int, int> expToLeave)
    {
        while (level < maxLevel && expToLeave(level) <= exp)
            level++;
        return level;
    }

    /// <summary>The total at which a level begins.</summary>
    public static int ExpAtStartOf(int level, Func<int, int> expToLeave) => level <= 1 ? 0 : expToLeave(level - 1);

    public static int Stat(int atFirstLevel, int perLevel, int level) => atFirstLevel + perLevel * (level - 1);

    /// <summary>The experience that a unit gives when it is fed to another.</summary>
    public static int MaterialExp(int level, int expPerLevel) => level * expPerLevel;
}
