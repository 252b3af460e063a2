/*
 * The server's number is cast to this type unchecked, and AdvertItem subtracts GACHA_CRYSTAL from
 * the gacha values to get a tab.
 */
namespace Yorunami.Client;

/// <summary>Where a tap on a banner leads.</summary>
public enum AdvertType
{
    Default = 0,
    GACHA_CRYSTAL = 1,
    GACHA_POINT = 2,
    GACHA_REEL = 3,
    SHOP_CRYSTAL = 4,
    SHOP_COMMON = 5,
    SHOP_EAT_SOMETHING = 6,
    SHOP_SALE = 7,
    EVENT = 8,
    INVITATION = 9,
    EXTERNAL_LINKS = 10,
    WEB_VIEW = 11,
    SHOP_DROP_EVENT = 12,
    ARENA = 13,
}
