namespace Yorunami.Client;

/// <summary>A currency: something that the player can pay with.</summary>
public enum Money
{
    Stamina,
    ArenaTickets,
    Gold,
    Crystals,
    PaidCrystals,
    FreeCrystals,
    GachaPoints,
    Medals,
    FestivalCoins,
}
