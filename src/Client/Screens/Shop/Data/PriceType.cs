namespace Yorunami.Client;

/// <summary>
/// The numbers by which the shops' tables name the currency of a price. The two for yen mean the same.
/// </summary>
public static class PriceType
{
    public const int Yen = 1, OtherYen = 2, Dollars = 3, Crystals = 4, Gold = 5, FestivalCoins = 6;

    public static bool IsRealMoney(int type) => type is Yen or OtherYen or Dollars;
}
