namespace Yorunami.Client;

/// <summary>A store that takes no money and says so. Like a real one it answers later, and keeps orders over restarts.</summary>
public sealed class PracticeStore : Component, IStoreClient, IStoreController
{
    private IStoreListener listener = null!;
    private StoreConfiguration configuration = null!;
    private OrderBook orders = null!;

    public void Initialize(IStoreListener listener, StoreConfiguration configuration)
    {
        (this.listener, this.configuration, orders) = (listener, configuration, new(DataManage.Player.playerId, DataManage.Player.name));
        Later(() =>
        {
            listener.OnInitialized(this);
            orders.Open().ForEach(listener.ProcessPurchase);
        });
    }

    public StoreProduct? WithId(string productId) => configuration.ProductIds.Contains(productId) ? new(productId) : null;

    public void InitiatePurchase(StoreProduct product) => Later(() =>
    {
        if (!PracticeStoreSheet.Ask(product.id, choice => Later(() => Carry(choice, product)))) Fail(product, "no sheet");
    });

    public void ConfirmPendingPurchase(StoreProduct product) => orders.Close(product);

    public void CancelPendingPurchase(StoreProduct product) => orders.SetAside(product);

    private void Carry(StoreChoice choice, StoreProduct product)
    {
        if (choice == StoreChoice.Cancel) Fail(product, "cancelled");
        else if (orders.Place(product, configuration.Key) is not { } order) Fail(product, "not stored", "storeFailed");
        else if (choice == StoreChoice.Later) Defer(order);
        else listener.ProcessPurchase(order);
    }

    // The server counts the order from now on, so that nothing bought meanwhile keeps it from being delivered.
    private void Defer(StoreProduct order)
    {
        var receipt = StoreReceipt.Read(order.receipt)!;
        this.Ask<PaymentCheckApi>(request => request.OrderAhead(receipt.Signature, receipt.Json)).Ended(check =>
        {
            // Without an answer the order stays open, and the next start learns what has become of it.
            if (check.Code is not (null or ApiInfoCode.SUCCESS)) orders.SetAside(order);
            Fail(order, "deferred", check.Code == ApiInfoCode.SUCCESS ? "storeKept" : null);
        });
    }

    private void Fail(StoreProduct product, string reason, string? notice = null)
    {
        listener.OnPurchaseFailed(product, reason);
        if (notice is not null) Toast.Show(LanguageManager.Get(notice), "icon/shop");
    }

    private void Later(Action answer)
    {
        StartRoutine(Steps());

        IEnumerable<Wait> Steps()
        {
            yield return Wait.NextFrame;
            answer();
        }
    }
}
