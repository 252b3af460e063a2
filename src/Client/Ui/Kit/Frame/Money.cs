namespace Yorunami.Client;

/// <summary>What the player owns and pays with.</summary>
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
