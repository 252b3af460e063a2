namespace Yorunami.Client;

/// <summary>Buys an offer of the time sale.</summary>
public sealed class DIscountShopBuyApi : ServiceAPI
{
    public void Request(int discountId) => Launch(ApiPaths.DISCOUNT_SHOP_BUY, Me, ("discountId", discountId));
}
