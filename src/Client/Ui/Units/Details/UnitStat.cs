namespace Yorunami.Client;

/// <summary>The stats of a unit, in the order in which screens show them.</summary>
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
