namespace Yorunami.Client;

/// <summary>
/// What a gacha draw is paid with: crystals, gacha points, or one kind of ticket. There are tickets for fire, water, wind, light
/// and darkness, and one for all elements.
/// </summary>
public enum GachaCurrencyType
{
    coin = 1,
    gachaPT100 = 2,
    gachaPT1000 = 3,
    gachaPT10000 = 4,
    huo = 5,
    shui = 6,
    feng = 7,
    guang = 8,
    an = 9,
    all = 10,
}
