namespace Yorunami.Protocol;

/// <summary>What a unit is for, as the unit table numbers it.</summary>
public enum UnitRole
{
    Member,
    Awakening,
    Experience,
    Gold,

    /// <summary>A member that can never be given away.</summary>
    AlwaysLocked,
}
