namespace Yorunami.Client;

/// <summary>A store that is ready.</summary>
public interface IStoreController
{
    /// <summary>None unless it was registered.</summary>
    StoreProduct? WithId(string productId);

    void InitiatePurchase(StoreProduct product);

    /// <summary>Closes a purchase: it is never reported again.</summary>
    void ConfirmPendingPurchase(StoreProduct product);

    /// <summary>Takes back a purchase that cannot be delivered: it is never reported again, and the product is sold anew.</summary>
    void CancelPendingPurchase(StoreProduct product);
}
