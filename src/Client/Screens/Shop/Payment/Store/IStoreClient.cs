namespace Yorunami.Client;

/// <summary>
/// A store in which players buy with real money. The game uses the one that is provided to the host, or else the practice store.
/// </summary>
public interface IStoreClient
{
    /// <summary>
    /// Starts the store. When it is ready, it tells the listener so, and reports every purchase that is still open.
    /// </summary>
    void Initialize(IStoreListener listener, StoreConfiguration configuration);
}
