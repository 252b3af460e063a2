namespace Yorunami.Client;

/// <summary>A product of a store, or the purchase of one.</summary>
/// <param name="receipt">The proof of the purchase, or an empty text if the product hasn't been bought.</param>
public sealed record StoreProduct(string id, bool availableToPurchase = true, string receipt = "");
