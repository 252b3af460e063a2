namespace Yorunami.Client;

/// <summary>Asks for the time sale's next line-up, which is due.</summary>
public sealed class DiscountShopRefreshApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.DISCOUNT_REFRESH_NATURALLY, Me);
}
