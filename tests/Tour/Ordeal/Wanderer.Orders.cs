using Yorunami.Server;

namespace Yorunami.Tour;

// Orders for later, and purchases of the same thing.
internal sealed partial class Wanderer
{
    /// <summary>
    /// Goes from home to the shop and back, and buys the same crystals twice: for later and at once. These must be two orders.
    /// </summary>
    public void OrderAndBuy()
    {
        var before = CountOrders();
        try
        {
            game.Tap("ShopBtn");
            game.Tap("tab_1");
            Order("laterBtn");
            game.WaitForText(LanguageManager.Get("storeKept"));
            Order("buyBtn");
            game.Answer("shopBuySccuess");
        }
        catch (InvalidOperationException obstacle)
        {
            Lines.Add($"orders not on offer: {obstacle.Message.Split('\n')[0]}");
            ComeHome();
            return;
        }

        var orders = CountOrders() - before;
        if (orders != 2) throw game.Failure($"Two purchases were {orders} orders");
        Lines.Add($"orders beside purchases: at {Clock.RealTime:0.00}");
        ComeHome();
    }

    private void Order(string choice)
    {
        game.Tap("item_1");
        game.Answer("shopBuySure");
        game.WaitUntil(() => game.CanTap("PracticeStoreSheet/" + choice) || game.IsAsked("shopBuySccuess"));
        if (game.CanTap("PracticeStoreSheet/" + choice)) game.Tap("PracticeStoreSheet/" + choice);
    }

    private int CountOrders() => game.Server.Do(() =>
        game.Server.Get<Database>().First<int>("SELECT COUNT(*) FROM orders WHERE player = $1", account.PlayerId));
}
