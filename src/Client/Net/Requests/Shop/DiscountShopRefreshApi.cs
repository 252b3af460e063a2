namespace Yorunami.Client;

/// <summary>Fetches the next offers of the time sale, after the time of the last ones is over.</summary>
public sealed class DiscountShopRefreshApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.DISCOUNT_REFRESH_NATURALLY, Me);
}
