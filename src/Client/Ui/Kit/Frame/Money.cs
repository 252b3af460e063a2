/*
 * Names the amounts for which MoneyFacts finds icon, caption, balance and cap.
 */
namespace Yorunami.Client;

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
