namespace Yorunami.Client;

/// <summary>A store for consumable products. The one provided to the host is used, else the practice store.</summary>
public interface IStoreClient
{
    /// <summary>Once it is ready, the store reports every purchase that is still open.</summary>
    void Initialize(IStoreListener listener, StoreConfiguration configuration);
}
