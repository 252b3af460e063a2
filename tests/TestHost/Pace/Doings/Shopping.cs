using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Buys the materials that the band needs, for gold or festival coins. Crystals are kept for draws.</summary>
internal sealed class Shopping(Seat seat, Growing growing)
{
    private ShopTables Tables => seat.Get<ShopTables>();

    public void BuyWhatIsLacking()
    {
        var lineup = seat.Me.State<Lineup>();
        foreach (var offer in lineup.Offers.Except(lineup.Bought).Select(id => Tables.TimeSale[id]))
        {
            if (IsWanted(offer.Gift, Gift.Gold(offer.Price))) seat.Do(new Wish.BuyOnSale(offer.Id));
        }

        foreach (var row in Tables.Shop.Values)
        {
            if (row is { Goods: [var gift], Cost: { Kind: GiftKind.Gold or GiftKind.FestivalCoins } price }
                && IsWanted(gift, price) && IsLeft(row))
            {
                seat.Do(new Wish.Buy(row.Id));
            }
        }
    }

    private bool IsLeft(ShopRow row)
    {
        var purchases = seat.Me.State<Purchases>().Shop.GetValueOrDefault(row.Id);
        return row.Limits.AllowsAfter(purchases?.CountedAt(seat.Now, row.Limits) ?? 0);
    }

    private bool IsWanted(Gift gift, Gift price)
    {
        if (gift.Kind == GiftKind.Gold || !growing.Lacks(gift)) return false;

        // Gold that one evolution is waiting for is not spent on materials for the next one.
        if (price.Kind == GiftKind.Gold && growing.Lacks(price)) return false;

        return seat.CanPay(price) && UnitBox.HasRoom(seat.Me, gift);
    }
}
