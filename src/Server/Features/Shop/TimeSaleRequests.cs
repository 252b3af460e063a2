namespace Yorunami.Server;

/// <summary>
/// Runs the time sale, which has ten offers for each player and sells each offer once. New offers are drawn after some hours, or
/// at once if the player pays for them.
/// </summary>
internal sealed class TimeSaleRequests(ShopTables tables, Till till, Economy economy, Updates updates, Dice dice) : Feature
{
    private const string Key = "discountShop";
    private const int OffersAtOnce = 10;

    // New offers are due two seconds early. The client's countdown ends one second early, and can lose another second because it
    // counts in whole seconds.
    private const long MillisecondsUntilDue = SystemParameters.TimeSaleHours * 3_600_000L - 2_000;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.DISCOUNT_REFRESH_NATURALLY, RefreshIfDue);
        routes.Add(ApiPaths.DISCOUNT_REFRESH, RefreshForCrystals);
        routes.Add(ApiPaths.DISCOUNT_SHOP_BUY, Buy);
    }

    public override void AddSections(Sections sections) =>
        sections.Add(Key, player => Write(player.State<Lineup>())).WhenChanged<Lineup>();

    public override void OnLogin(Call call, bool isFirstOfDay) => RefreshIfDue(call);

    private static JsonObject Write(Lineup lineup) => new()
    {
        ["refreshTime"] = lineup.Drawn,
        ["mDiscountShopIds"] = string.Join(',', lineup.Offers),
        ["haveBuyIds"] = string.Join(',', lineup.Bought),
    };

    private static bool IsDue(Call call) => call.Now - call.Player.State<Lineup>().Drawn >= MillisecondsUntilDue;

    private void RefreshIfDue(Call call)
    {
        if (IsDue(call)) Draw(call);

        // Without this, the reply would bring the offers only if they have changed.
        updates.Send(call.PlayerId, Key);
    }

    private void RefreshForCrystals(Call call)
    {
        if (!IsDue(call)) economy.Pay(call.Player, Gift.Crystals(SystemParameters.TimeSaleRefreshCost));
        Draw(call);
    }

    private void Draw(Call call)
    {
        var lineup = call.Player.State<Lineup>();
        var candidates = tables.TimeSale.Values.Where(offer => offer.IsFor(call.Player)).ToList();

        // Offers that were drawn later must have a later time, because the client recognises new offers by their time.
        lineup.Drawn = Math.Max(call.Now, lineup.Drawn + 1);
        lineup.Offers = [];
        lineup.Bought = [];
        while (lineup.Offers.Count < OffersAtOnce && candidates.Count > 0)
        {
            var offer = dice.Draw(candidates, each => each.Weight);
            candidates.Remove(offer);
            lineup.Offers.Add(offer.Id);
        }
    }

    private void Buy(Call call)
    {
        var lineup = call.Player.State<Lineup>();
        var offer = tables.TimeSale.GetValueOrDefault(call.Int("discountId"));
        Refusal.Unless(offer is not null, ApiInfoCode.BadRequest);
        Refusal.Unless(lineup.Offers.Contains(offer.Id), ApiInfoCode.LineupOver);
        Refusal.Unless(!lineup.Bought.Contains(offer.Id), Till.NoMoreForSale);
        till.Sell(call.Player, [offer.Gift], Gift.Gold(offer.Price));
        lineup.Bought.Add(offer.Id);
    }
}
