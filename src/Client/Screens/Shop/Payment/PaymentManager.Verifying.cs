namespace Yorunami.Client;

// The server's side of a purchase.
public sealed partial class PaymentManager
{
    /// <summary>Reported by the store, and not yet confirmed.</summary>
    public IReadOnlyList<StoreProduct> currentProducts => [.. Orders.Select(order => order.Product)];

    private List<OpenOrder> Orders => Session?.Orders ?? [];

    private bool _purchaseInProgress => Orders.Exists(order => order.State == OrderState.Reported);

    /// <summary>Verifies what is pending, unless that is under way.</summary>
    public void CheckProduct()
    {
        foreach (var order in Orders.FindAll(order => order.State != OrderState.BeingVerified)) order.Verify(Owner, CallBack);
    }

    public void ConfirmPending(StoreProduct product)
    {
        if (Session?.Store is not { } store) return;
        store.ConfirmPendingPurchase(product);
        Forget(product);
    }

    /// <param name="errorCode">None when the request ended without an answer; the connection has then told why.</param>
    public void CallBack(string? errorCode, StoreProduct product)
    {
        HideBuyingBox();
        if (errorCode is ApiInfoCode.SUCCESS or ApiInfoCode.CODE_993) ConfirmPending(product);
        else if (errorCode is ApiInfoCode.CODE_991 or ApiInfoCode.CODE_992 or ApiInfoCode.CODE_954) CancelPending(product);
        else if (errorCode is not null) Offers.Notice("Coin Buy error").Show();
    }

    // The player has been told. Left open, it would be refused at every start and keep the product from being sold.
    private void CancelPending(StoreProduct product)
    {
        Session?.Store?.CancelPendingPurchase(product);
        Forget(product);
    }

    private void Forget(StoreProduct product) => Orders.RemoveAll(order => order.Product == product);
}
