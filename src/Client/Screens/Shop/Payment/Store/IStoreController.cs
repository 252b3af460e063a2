namespace Yorunami.Client;

/// <summary>A store that is ready to sell.</summary>
public interface IStoreController
{
    StoreProduct? WithId(string productId);

    /// <summary>Lets the player buy a product. The <see cref="IStoreListener"/> hears how that ends.</summary>
    void InitiatePurchase(StoreProduct product);

    /// <summary>Closes a purchase that has been delivered. The store never reports it again.</summary>
    void ConfirmPendingPurchase(StoreProduct product);

    /// <summary>
    /// Takes back a purchase that can't be delivered. The store never reports it again, and the product can be bought anew.
    /// </summary>
    void CancelPendingPurchase(StoreProduct product);
}
