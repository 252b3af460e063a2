namespace Yorunami.Server;

/// <summary>A row of the shop or of the exchange.</summary>
/// <param name="Cost">None for what only the store sells.</param>
internal sealed record ShopRow(int Id, IReadOnlyList<Gift> Goods, Gift? Cost, PurchaseLimits Limits, DateTime Start, DateTime End)
{
    /// <summary>The store's name for it; empty unless it costs real money.</summary>
    public string StoreId { get; init; } = "";

    public int StorePrice { get; init; }

    public bool IsOnSale(DateTime now) => Start <= now && now <= End;
}
