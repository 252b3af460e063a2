namespace Yorunami.Client;

/// <summary>Replaces the offers of the time sale before their time is over, which costs crystals.</summary>
public sealed class DiscountShopCostRefreshApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.DISCOUNT_REFRESH, Me);
}
