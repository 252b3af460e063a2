namespace Yorunami.Server;

/// <summary>A row of the shop or of the exchange: some goods that are sold together.</summary>
/// <param name="Cost">The price, or null if the goods cost real money.</param>
internal sealed record ShopRow(
    int Id, IReadOnlyList<Gift> Goods, Gift? Cost, PurchaseLimits Limits, DateTime Start, DateTime End)
{
    /// <summary>The name of the goods in orders that are paid with real money. It is empty if they cost anything else.</summary>
    public string StoreId { get; init; } = "";

    /// <summary>The price in yen, or 0 if the goods cost no real money.</summary>
    public int StorePrice { get; init; }

    public bool IsOnSale(DateTime now) => Start <= now && now <= End;
}
