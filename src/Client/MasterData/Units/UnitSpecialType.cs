namespace Yorunami.Client;

public enum UnitSpecialType
{
    Ordinary = 0,
    AwakeMaterial = 1,
    ExpUnit = 2,
    GoldUnit = 3,

    /// <summary>A unit that the player can't unlock.</summary>
    LockUnit = 4,
}
