namespace Yorunami.Client;

public enum UnitSpecialType
{
    Ordinary = 0,
    AwakeMaterial = 1,
    ExpUnit = 2,
    GoldUnit = 3,
    LockUnit = 4,
}
