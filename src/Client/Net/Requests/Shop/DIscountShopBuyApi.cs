namespace Yorunami.Client;

/// <summary>Buys one of the present offers of the time sale.</summary>
public sealed class DIscountShopBuyApi : ServiceAPI
{
    public void Request(int discountId) => Launch(ApiPaths.DISCOUNT_SHOP_BUY, Me, ("discountId", discountId));
}
