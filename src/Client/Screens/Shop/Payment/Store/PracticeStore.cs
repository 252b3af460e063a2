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

    /// <summary>A product that is paid for and not yet delivered isn't sold again: its order is reported instead.</summary>
    public void InitiatePurchase(StoreProduct product) => Later(() =>
    {
        if (orders.Open().Find(order => order.id == product.id) is { } open) listener.ProcessPurchase(open);
        else if (!PracticeStoreSheet.Ask(product.id, choice => Later(() => Carry(choice, product)))) Fail(product, "no sheet");
    });

    public void ConfirmPendingPurchase(StoreProduct product) => orders.Close(product);

    public void CancelPendingPurchase(StoreProduct product) => orders.SetAside(product);

    private void Carry(StoreChoice choice, StoreProduct product)
    {
        if (choice == StoreChoice.Cancel)
        {
            Fail(product, "cancelled");
            return;
        }

        var order = orders.NewOrder(product, configuration.Key);
        if (!orders.Write(order)) Fail(product, "not stored", LanguageManager.Get("storeFailed"));
        else if (choice == StoreChoice.Later) Fail(product, "deferred", LanguageManager.Get("storeKept"));
        else listener.ProcessPurchase(order);
    }

    private void Fail(StoreProduct product, string reason, string? notice = null)
    {
        listener.OnPurchaseFailed(product, reason);
        if (notice is not null) Toast.Show(notice, "icon/shop");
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
