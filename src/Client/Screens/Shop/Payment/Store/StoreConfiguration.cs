namespace Yorunami.Client;

/// <summary>What a store has to know about the game.</summary>
/// <param name="Key">The key that the store has given to this game. The practice store signs its receipts with it.</param>
public sealed record StoreConfiguration(string Key, IReadOnlyList<string> ProductIds);
