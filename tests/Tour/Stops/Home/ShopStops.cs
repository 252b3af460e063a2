/*
 * Lists the stops of the shops: the time sale, the ordinary shop, packages, the festival's stall,
 * crystals and the medal exchange. A stop opens a shop, and others build on it with From to show
 * an offer, a purchase, or a player who has too little to pay. Arranged methods write the player's
 * state into the draft, such as the sale's line-up or used-up limits, while Do steps act on the
 * running game.
 */
using Yorunami.Server;

namespace Yorunami.Tour;

public sealed class ShopStops : IStops
{
    /// <summary>Offers of the time sale.</summary>
    public const int Daruma = 20, Ashidashi = 19, Nocturne = 15, Sheets = 11;

    /// <summary>
    /// Buying is often two taps, the offer or buyBtn and then MessageBox/enterBtn. The poor stops
    /// lower what the player holds, such as Gold to 900 or FreeCrystals to 20, and tap an offer
    /// that this cannot pay for.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<DiscountShopScript>("shop-discount").Arranged(LayOutTimeSale).Tap("ShopBtn").After(2.5).Restless()
            .Sends("refresh", "refreshBtn", "MessageBox/enterBtn")
            .Moves("scroll", game => game.Drag("item_2", new Vector2(-400, 0), flings: true)),
        Stop.At<DealPanel>("shop-discount-offer").From("shop-discount").Tap("item_1").Restless().Sends("buy", "buyBtn"),
        Stop.At<DealPanel>("shop-discount-poor").From("shop-discount").Arranged(draft => draft.Player.Gold = 900).Tap("item_0")
            .Restless(),
        Stop.At<MessageBox>("shop-discount-refresh").From("shop-discount").Tap("refreshBtn").Restless(),

        Stop.At<ShopPanelScript>("shop").Tap("ShopBtn", "tab_2").Moves("tab", "tab_1")
            .Moves("scroll", game => game.Drag("item_2", new Vector2(-400, 0), flings: true)),
        Stop.At<ShopPanelScript>("shop-limits").From("shop").Arranged(SpendLimits).Do(ToTheRightEnd).Drawn("shop"),
        Stop.At<ShopPanelScript>("shop-rich").As(Prepared.Full).Tap("OpenShopBtn").After(3.5).Drawn("shop"),
        Stop.At<MessageBox>("shop-question").From("shop").Tap("item_3").Sends("buy", "MessageBox/enterBtn"),
        Stop.At<MessageBox>("shop-bought").From("shop").Tap("item_1", "MessageBox/enterBtn")
            .Do(game => game.WaitForBox("shopBuySccuess")),
        Stop.At<MessageBox>("shop-poor").From("shop").Arranged(draft => draft.Player.FreeCrystals = 20).Tap("item_1"),
        Stop.At<ShopPackageDetail>("shop-package").Tap("ShopBtn", "tab_3", "item_0")
            .Sends("buy", "buyBtn", "MessageBox/enterBtn"),

        Stop.At<DropEventPanel>("shop-festival").Arranged(draft => draft.Player.FestivalCoins = 420).Tap("ShopBtn", "tab_999")
            .Drawn("shop"),
        Stop.At<DropEventShopBuyPanel>("shop-festival-trade").From("shop-festival").Tap("item_0").Sends("trade", "buyBtn"),
        Stop.At<DropEventShopBuyPanel>("shop-festival-poor").From("shop-festival").Tap("item_3"),

        Stop.At<CommonShopUI>("shop-crystal").Do(_ => Offers.OpenCrystalShop()),
        Stop.At<CommonShopUI>("shop-crystal-end").From("shop-crystal").Do(ToTheRightEnd).Drawn("shop-crystal"),
        Stop.At<AgeCheckBox>("shop-age").From("shop-crystal").Tap("item_1", "MessageBox/enterBtn").Sends("birthday", game =>
        {
            // Types the date as eight digits, year first: 19990412 is the same 12 April 1999 that
            // BeAdult stores.
            game.Type("entry", "19990412");
            game.Tap("okBtn");
            game.Tap("MessageBox/enterBtn");
        }),
        Stop.At<PracticeStoreSheet>("shop-store").From("shop-crystal").Arranged(BeAdult).Tap("item_1", "MessageBox/enterBtn")
            .Sends("verify", "buyBtn").Sends("order", "laterBtn"),

        Stop.At<PVPShopUI>("shop-exchange").From("battle-modes").Arranged(draft => draft.Player.Medals = 840)
            .Arranged(SpendLimits).Tap("ClearingHouseBtn"),
        Stop.At<PVPShopUI>("shop-exchange-end").From("shop-exchange").Do(ToTheRightEnd),
        Stop.At<PVPShopItemMsgPanel>("shop-exchange-trade").From("shop-exchange").Tap("item_2").Sends("trade", "buyBtn"),
        Stop.At<PVPShopItemMsgPanel>("shop-exchange-poor").From("shop-exchange").Tap("item_0"),
    ];

    /// <summary>
    /// Stores a birthday, so that buying crystals goes on to the store sheet. With the same two
    /// taps but no birthday arranged, shop-age ends at the age check instead.
    /// </summary>
    public static void BeAdult(Draft draft) => draft.Player.State<Spending>().Birthday = new DateOnly(1999, 4, 12);

    /// <summary>
    /// Scrolls the shelf to its right end, for shop-limits, shop-crystal-end and shop-exchange-end.
    /// </summary>
    public static void ToTheRightEnd(Journey game)
    {
        // Offers must be there before the scroll, or there would be nothing to move along. Last
        // also throws when no shelf is found.
        game.WaitForControl("item_2");
        game.All<Shelf>().Last().ScrollTo(Axis.Horizontal, 1);
    }

    /// <summary>
    /// Fixes the sale's offers and their order, so that taps on item_0 or item_1 meet the same
    /// offers on every run. Drawn lies 225 minutes, or 13,500,000 milliseconds, before the draft's
    /// now, which is therefore counted in milliseconds. Sheets is in both Offers and Bought, so the
    /// sale also has a sold offer to show.
    /// </summary>
    private static void LayOutTimeSale(Draft draft) => draft.Player.Set(new Lineup
    {
        Drawn = draft.Now - (long)TimeSpan.FromMinutes(225).TotalMilliseconds,
        Offers = [Ashidashi, Nocturne, Sheets, 7, 1, 12, Daruma, 13, 3, 18],
        Bought = [Sheets],
    });

    // Prepares a player who has already bought all that they may of some offers.
    private static void SpendLimits(Draft draft)
    {
        // Shop and exchange keep separate tallies under their own offer numbers, so both are
        // filled: shop-limits shows the first and shop-exchange the second.
        var purchases = draft.Player.State<Purchases>();
        // One purchase, with both times set to the draft's now. Assigning by key replaces a tally
        // the player may already have for that offer.
        var once = new Server.Tally(1, draft.Now, draft.Now);
        purchases.Shop[310015] = once;
        purchases.Shop[310017] = once;
        purchases.Exchange[2] = once;
    }
}
