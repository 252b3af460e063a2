namespace Yorunami.Pack;

/// <summary>What a unit is for, numbered as the tables do.</summary>
public enum UnitRole
{
    Member,
    Awakening,
    Experience,
    Gold,
}
