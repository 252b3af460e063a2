namespace Yorunami.Client;

// The server's side of a purchase.
public sealed partial class PaymentManager
{
    /// <summary>Reported by the store, and not yet confirmed.</summary>
    public List<StoreProduct> currentProducts { get; } = [];

    /// <summary>Verifies what is pending, unless that is under way.</summary>
    public void CheckProduct()
    {
        ForgetFormerCustomer();
        _purchaseInProgress = false;
        foreach (var product in currentProducts.FindAll(product => !IsBeingVerified(product)))
            Owner.Add<CommonChargeVerifyRequest>().InitRequestData(product, CallBack);
    }

    public void ConfirmPending(StoreProduct product)
    {
        if (_storeController is null) return;
        _storeController.ConfirmPendingPurchase(product);
        currentProducts.Remove(product);
    }

    /// <param name="errorCode">None when the request ended without an answer; the connection has then told why.</param>
    public void CallBack(string? errorCode, StoreProduct product)
    {
        HideBuyingBox();
        if (errorCode is ApiInfoCode.SUCCESS or ApiInfoCode.CODE_993) ConfirmPending(product);
        else if (errorCode is ApiInfoCode.CODE_991 or ApiInfoCode.CODE_992) CancelPending(product);
        else if (errorCode is not null) Offers.Notice("Coin Buy error").Show();
    }

    // The player has been told. Left open, it would be refused at every start and keep the product from being sold.
    private void CancelPending(StoreProduct product)
    {
        _storeController?.CancelPendingPurchase(product);
        currentProducts.Remove(product);
    }

    private bool IsBeingVerified(StoreProduct product) =>
        Owner.Components.OfType<CommonChargeVerifyRequest>().Any(request => request.mProduct == product);
}
