namespace Yorunami.Client;

/// <summary>
/// A store that takes no money, and tells the player so. Like a real one, it doesn't answer at once, and keeps open orders over a
/// restart.
/// </summary>
public sealed class PracticeStore : Component, IStoreClient, IStoreController
{
    private IStoreListener listener = null!;
    private StoreConfiguration configuration = null!;
    private OrderBook orders = null!;

    public void Initialize(IStoreListener listener, StoreConfiguration configuration)
    {
        this.listener = listener;
        this.configuration = configuration;
        orders = new OrderBook(DataManage.Player.playerId, DataManage.Player.name);
        InNextFrame(() =>
        {
            listener.OnInitialized(this);
            var openOrders = orders.ReadOpen();
            openOrders.ForEach(listener.ProcessPurchase);
        });
    }

    public StoreProduct? WithId(string productId) => configuration.ProductIds.Contains(productId) ? new(productId) : null;

    public void InitiatePurchase(StoreProduct product) => InNextFrame(() => AskPlayer(product));

    public void ConfirmPendingPurchase(StoreProduct product) => orders.Close(product);

    public void CancelPendingPurchase(StoreProduct product) => orders.SetAside(product);

    private void AskPlayer(StoreProduct product)
    {
        var isAsked = PracticeStoreSheet.Ask(product.id, choice => InNextFrame(() => CarryOut(choice, product)));
        if (!isAsked) Fail(product, "no sheet");
    }

    private void CarryOut(StoreChoice choice, StoreProduct product)
    {
        if (choice == StoreChoice.Cancel)
        {
            Fail(product, "cancelled");
            return;
        }

        var order = orders.Place(product, configuration.Key);
        if (order is null) Fail(product, "not stored", noticeKey: "storeFailed");
        else if (choice == StoreChoice.Later) Defer(order);
        else listener.ProcessPurchase(order);
    }

    // The order counts towards the shop's limits from now on. Otherwise other purchases could use them up before the next start,
    // and the order couldn't be delivered.
    private void Defer(StoreProduct order)
    {
        var receipt = StoreReceipt.Read(order.receipt)!;
        this.Ask<PaymentCheckApi>(request => request.OrderAhead(receipt.Signature, receipt.Json)).Ended(check =>
        {
            // The order stays open unless the server has refused it. Without an answer, the code is null.
            var isRefused = check.Code is not null && check.Code != ApiInfoCode.SUCCESS;
            if (isRefused) orders.SetAside(order);

            // For this run the purchase has failed, since the store reports it only at the next start. If the server has refused
            // the order or hasn't answered, the request itself has told the player.
            Fail(order, "deferred", noticeKey: check.Code == ApiInfoCode.SUCCESS ? "storeKept" : null);
        });
    }

    private void Fail(StoreProduct product, string reason, string? noticeKey = null)
    {
        listener.OnPurchaseFailed(product, reason);
        if (noticeKey is not null) Toast.Show(LanguageManager.Get(noticeKey), "icon/shop");
    }

    private void InNextFrame(Action answer)
    {
        StartRoutine(Steps());

        IEnumerable<Wait> Steps()
        {
            yield return Wait.NextFrame;
            answer();
        }
    }
}
