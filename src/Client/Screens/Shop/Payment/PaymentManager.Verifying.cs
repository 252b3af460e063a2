namespace Yorunami.Client;

public sealed partial class PaymentManager
{
    public IReadOnlyList<StoreProduct> currentProducts => [.. Orders.Select(order => order.Product)];

    private List<OpenOrder> Orders => Session?.Orders ?? [];

    // Whether the store has reported a purchase while the game was paused. The server is asked about it when the game goes on.
    private bool _purchaseInProgress => Orders.Exists(order => order.State == OrderState.Reported);

    /// <summary>Asks the server to verify all open purchases, except those that it is verifying already.</summary>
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

    /// <summary>
    /// Closes a purchase when the server has accepted or refused it. If the server hasn't decided, the purchase stays open.
    /// </summary>
    /// <param name="errorCode">
    /// The server's code, or null if there was no answer. Then the player has been told already that the connection has failed.
    /// </param>
    public void CallBack(string? errorCode, StoreProduct product)
    {
        HideBuyingBox();
        switch (errorCode)
        {
            case null:
                break;
            case ApiInfoCode.SUCCESS or ApiInfoCode.CODE_993:
                // The second code says that the player has already got what was bought.
                ConfirmPending(product);
                break;
            case ApiInfoCode.CODE_991 or ApiInfoCode.CODE_992 or ApiInfoCode.CODE_954:
                // The receipt isn't valid, or the purchase is beyond the month's allowance or the shop's limit.
                CancelPending(product);
                break;
            default:
                Offers.Notice("Coin Buy error").Show();
                break;
        }
    }

    // The server has refused this purchase, and the player has been told. If it stayed open, the product couldn't be bought.
    private void CancelPending(StoreProduct product)
    {
        Session?.Store?.CancelPendingPurchase(product);
        Forget(product);
    }

    private void Forget(StoreProduct product) => Orders.RemoveAll(order => order.Product == product);
}
