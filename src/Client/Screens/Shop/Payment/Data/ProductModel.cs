namespace Yorunami.Client;

/// <summary>A product of a store, and its price in yen.</summary>
[Unused("The store has products of its own")]
public sealed record ProductModel(string productID, int jp_account);
