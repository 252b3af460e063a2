namespace Yorunami.Server;

/// <summary>The kinds of things that a player can get or pay with, as the numbers that the tables use.</summary>
internal enum GiftKind
{
    Unit = 10,
    Disc = 20,
    Item = 30,
    Stamina = 61,
    ArenaEnergy = 62,

    /// <summary>Crystals that were bought with real money. Nothing else gives them.</summary>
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
