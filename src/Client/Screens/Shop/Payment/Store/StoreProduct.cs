namespace Yorunami.Client;

/// <param name="receipt">Empty until it has been bought.</param>
public sealed record StoreProduct(string id, bool availableToPurchase = true, string receipt = "");
