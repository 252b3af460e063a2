/*
 * Finds gachas by the currency that they cost. RunningGachas filters them by currency and by the
 * game's clock, and the two lookups that respect time build on it.
 */
namespace Yorunami.Client;

public static partial class MasterDataManage
{
    public static MGacha? GetGachaOfPriceTypeIgnoreTime(int priceType) =>
        All<MGacha>().FirstOrDefault(gacha => gacha.priceType == priceType);

    public static MGacha? GetGachaOfPriceType(int priceType) => RunningGachas(priceType).FirstOrDefault();

    /// <summary>The running gachas of a currency. Limited ones come first while the player can still draw from them.</summary>
    public static List<MGacha> GetGachasOfPriceType(int priceType)
    {
        var gachas = new List<MGacha>();
        foreach (var gacha in RunningGachas(priceType))
        {
            bool leads = gacha.IsForBeginners && GachaManager.GetInstance() is { haveLimiteGacha: true, surCount: > 0 };
            // Each leading gacha goes in front of the earlier ones: if A and B lead and C doesn't,
            // the order A, C, B becomes B, A, C.
            gachas.Insert(leads ? 0 : gachas.Count, gacha);
        }

        return gachas;
    }

    private static IEnumerable<MGacha> RunningGachas(int priceType)
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        return All<MGacha>().Where(gacha => gacha.priceType == priceType && gacha.IsRunning(now));
    }
}
