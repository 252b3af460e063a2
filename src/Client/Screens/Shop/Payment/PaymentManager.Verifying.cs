namespace Yorunami.Client;

// The server's side of a purchase.
public sealed partial class PaymentManager
{
    private const double RestSeconds = 3600;

    /// <summary>Purchases that the server has turned down, and until when they are left alone.</summary>
    private readonly Dictionary<StoreProduct, double> resting = [];

    /// <summary>Reported by the store, and not yet confirmed.</summary>
    public List<StoreProduct> currentProducts { get; } = [];

    /// <summary>Verifies what is pending, unless it rests or is being verified.</summary>
    public void CheckProduct()
    {
        ForgetFormerCustomer();
        _purchaseInProgress = false;
        foreach (var product in currentProducts.FindAll(product => IsDue(product) && !IsBeingVerified(product)))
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
        if (errorCode is ApiInfoCode.CODE_991 or ApiInfoCode.CODE_992) resting[product] = Clock.UnscaledTime + RestSeconds;
        if (errorCode is ApiInfoCode.SUCCESS or ApiInfoCode.CODE_993) ConfirmPending(product);
        else if (errorCode is not null) Offers.Notice("Coin Buy error").Show();
    }

    private bool IsDue(StoreProduct product) => resting.GetValueOrDefault(product) <= Clock.UnscaledTime;

    private bool IsBeingVerified(StoreProduct product) =>
        Owner.Components.OfType<CommonChargeVerifyRequest>().Any(request => request.mProduct == product);

    // Who buys the same product again wants to know what has become of the first.
    private void Wake(string productID) =>
        currentProducts.FindAll(each => each.id == productID).ForEach(each => resting.Remove(each));
}
