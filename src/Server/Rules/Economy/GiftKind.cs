namespace Yorunami.Server;

/// <summary>The resource types that can be given and paid.</summary>
internal enum GiftKind
{
    Unit = 10,
    Disc = 20,
    Item = 30,
    Stamina = 61,
    ArenaEnergy = 62,

    /// <summary>Crystals that were bought. Nothing but the store gives them.</summary>
    PaidCrystals = 63,
    Gold = 64,
    Experience = 66,
    GachaPoints = 67,
    Medals = 68,
    FreeCrystals = 79,
    FestivalCoins = 80,

    /// <summary>Crystals that a player gets in addition to paid ones. They become free crystals.</summary>
    BonusCrystals = 82,
}
