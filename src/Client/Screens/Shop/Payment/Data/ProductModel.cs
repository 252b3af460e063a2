namespace Yorunami.Client;

/// <summary>A product of a store, and its price in yen.</summary>
public sealed record ProductModel(string productID, int jp_account);
