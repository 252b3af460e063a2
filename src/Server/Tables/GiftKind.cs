namespace Yorunami.Server;

/// <summary>The resource types that quests hand out and the shop sells.</summary>
internal enum GiftKind
{
    Unit = 10,
    Disc = 20,
    Item = 30,
    ArenaEnergy = 62,
    Gold = 64,
    Experience = 66,
    GachaPoints = 67,
    FreeCrystals = 79,
}
