namespace Yorunami.Client;

/// <summary>A store that is ready.</summary>
public interface IStoreController
{
    /// <summary>None unless it was registered.</summary>
    StoreProduct? WithId(string productId);

    void InitiatePurchase(StoreProduct product);

    /// <summary>Closes a purchase: it is never reported again.</summary>
    void ConfirmPendingPurchase(StoreProduct product);
}
