namespace Yorunami.Server;

internal sealed class ShopRequests(ShopTables tables, Till till, GameClock clock) : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.SHOP_BUYING, call => Buy(call, tables.Shop, call.Player.State<Purchases>().Shop));
        routes.Add(ApiPaths.PVP_SHOP_BUY_ITEM, call => Buy(call, tables.Exchange, call.Player.State<Purchases>().Exchange));
    }

    // The client merges the shop's counts into those that it has, so a count that has lapsed must be sent as 0. The exchange's
    // counts replace the client's, so those that have lapsed are left out.
    public override void AddSections(Sections sections)
    {
        sections.AddList(
            "playerLimitShoppingHistories", player => Counts(tables.Shop, player.State<Purchases>().Shop),
            each => new JsonObject { ["mShopId"] = each.Id, ["amount"] = each.Tally.Amount, ["created"] = each.Tally.Last })
            .WhenChanged<Purchases>().Each(Period.Day);
        sections.AddList(
            "playerExchangeShopLimitHistories",
            player => Counts(tables.Exchange, player.State<Purchases>().Exchange).Where(each => each.Tally.Amount > 0),
            each => new JsonObject
            {
                ["mExchangeShopId"] = each.Id,
                ["amount"] = each.Tally.Amount,
                ["firstShoppingTime"] = each.Tally.First,
            }).WhenChanged<Purchases>().Each(Period.Day);
    }

    private void Buy(Call call, Dictionary<int, ShopRow> rows, Dictionary<int, Tally> tallies)
    {
        var row = rows.GetValueOrDefault(call.Int("shopId"));

        // What has no cost here is sold for real money, by PaymentRequests.
        Refusal.Unless(row is { Cost: not null }, ApiInfoCode.BadRequest);
        Refusal.Unless(row.IsOnSale(GameCalendar.Local(call.Now).DateTime), ApiInfoCode.BadRequest);
        till.CountWithinLimit(tallies, row);
        till.Sell(call.Player, row.Goods, row.Cost);
    }

    // For all limited goods that the player has bought: how many of these purchases still count towards the limit.
    private IEnumerable<(int Id, Tally Tally)> Counts(Dictionary<int, ShopRow> rows, Dictionary<int, Tally> tallies) => tallies
        .Where(each => rows.ContainsKey(each.Key))
        .Select(each => (each.Key, each.Value with { Amount = each.Value.CountedAt(clock.Now, rows[each.Key].Limits) }));
}
