namespace Yorunami.Server;

/// <summary>What a row of the product or package table brings, and its price.</summary>
internal sealed record Product(IReadOnlyList<Gift> Goods, int PriceType, int Price)
{
    public bool CostsRealMoney => PriceType is >= 1 and <= 3;

    /// <summary>None unless it is paid with something that the player holds.</summary>
    public Gift? Cost =>
        PriceType switch { 4 => Gift.Crystals(Price), 5 => Gift.Gold(Price), 6 => Gift.FestivalCoins(Price), _ => null };

    public static Product Read(TableReader row)
    {
        var (gift, extra) = (Gift.Read(row), row.OptionalInt("amount_extra"));
        var bonus = gift.Kind == GiftKind.PaidCrystals ? Gift.Crystals(extra) : gift with { Amount = extra };
        return new(extra > 0 ? [gift, bonus] : [gift], row.Int("price_type"), row.Int("price"));
    }
}
