namespace Yorunami.Client;

/// <summary>
/// The kinds of things that can be bought or won. The numbers are the keys of <see cref="MResourceType"/>. COIN, FREE_COIN and
/// OTHER_COIN are all crystals.
/// </summary>
public enum ShopType
{
    UNIT = 10,
    DISC = 20,
    ITEM = 30,
    MISSION_EN = 61,
    ARENA_EN = 62,
    COIN = 63,
    GOLD = 64,
    WIN_PT = 65,
    EXP = 66,
    GACHA_PT = 67,
    REDWHITE_COIN = 68,
    FREE_COIN = 79,
    DROP_EVENT_COIN = 80,
    OTHER_COIN = 82,
}
