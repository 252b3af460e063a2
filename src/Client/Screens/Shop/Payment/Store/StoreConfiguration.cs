namespace Yorunami.Client;

/// <param name="Key">That of this game's listing in the store.</param>
public sealed record StoreConfiguration(string Key, IReadOnlyList<string> ProductIds);
