namespace Yorunami.Client;

/// <summary>Pays crystals for a new line-up of the time sale.</summary>
public sealed class DiscountShopCostRefreshApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.DISCOUNT_REFRESH, Me);
}
