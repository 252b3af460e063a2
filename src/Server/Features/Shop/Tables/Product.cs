namespace Yorunami.Server;

/// <summary>A row of the product table or of the package table: some goods with their price.</summary>
/// <param name="PriceType">What the price is paid in: 1 to 3 real money, 4 crystals, 5 gold, 6 festival coins.</param>
internal sealed record Product(IReadOnlyList<Gift> Goods, int PriceType, int Price)
{
    public bool CostsRealMoney => PriceType is >= 1 and <= 3;

    /// <summary>The price in something that players have, or null if the product costs real money.</summary>
    public Gift? Cost =>
        PriceType switch { 4 => Gift.Crystals(Price), 5 => Gift.Gold(Price), 6 => Gift.FestivalCoins(Price), _ => null };

    public static Product Read(TableReader row)
    {
        var gift = Gift.Read(row);
        var extra = row.OptionalInt("amount_extra");

        // What comes on top of paid crystals is free crystals.
        var bonus = gift.Kind == GiftKind.PaidCrystals ? Gift.Crystals(extra) : gift with { Amount = extra };
        return new(extra > 0 ? [gift, bonus] : [gift], row.Int("price_type"), row.Int("price"));
    }
}
