using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Buys materials that the band lacks, for gold or festival coins: crystals are for draws.</summary>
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

    private bool IsLeft(ShopRow row) =>
        row.Limits.AllowsAfter(seat.Me.State<Purchases>().Shop.GetValueOrDefault(row.Id)?.CountedAt(seat.Now, row.Limits) ?? 0);

    // Gold that an evolution is waiting for is not spent on the next one's materials.
    private bool IsWanted(Gift gift, Gift price) => gift.Kind != GiftKind.Gold && growing.Lacks(gift) && seat.CanPay(price)
        && UnitBox.HasRoom(seat.Me, gift) && !(price.Kind == GiftKind.Gold && growing.Lacks(price));
}
