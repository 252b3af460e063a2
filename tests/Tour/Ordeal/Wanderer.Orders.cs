using Yorunami.Server;

namespace Yorunami.Tour;

// Orders beside purchases.
internal sealed partial class Wanderer
{
    /// <summary>From home and back: the same crystals for later and at once, which are two orders.</summary>
    public void OrderAndBuy()
    {
        var (before, obstacle) = (Orders(), "");
        try
        {
            game.Tap("ShopBtn");
            game.Tap("tab_1");
            Order("laterBtn");
            game.WaitForText(LanguageManager.Get("storeKept"));
            Order("buyBtn");
            game.Answer("shopBuySccuess");
        }
        catch (InvalidOperationException failure)
        {
            obstacle = failure.Message.Split('\n')[0];
        }

        if (obstacle == "" && Orders() - before is var orders and not 2) throw game.Failure($"Two purchases were {orders} orders");
        Lines.Add(obstacle == "" ? $"orders beside purchases: at {Clock.RealTime:0.00}" : $"orders not on offer: {obstacle}");
        ComeHome();
    }

    private void Order(string choice)
    {
        game.Tap("item_1");
        game.Answer("shopBuySure");
        game.WaitUntil(() => game.CanTap("PracticeStoreSheet/" + choice) || game.IsAsked("shopBuySccuess"));
        if (game.CanTap("PracticeStoreSheet/" + choice)) game.Tap("PracticeStoreSheet/" + choice);
    }

    private int Orders() => game.Server.Do(() =>
        game.Server.Get<Database>().First<int>("SELECT COUNT(*) FROM orders WHERE player = $1", account.PlayerId));
}
