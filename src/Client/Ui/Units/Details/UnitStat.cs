namespace Yorunami.Client;

/// <summary>The lines of a unit's stats, in their order.</summary>
public enum UnitStat
{
    Type,
    Race,
    Hp,
    Attack,
    Magic,
    Guard,
    Speed,
    Resistance,
    Luck,
}
