namespace Yorunami.Engine;

/// <summary>Loads an asset in the next frame. A routine can wait for it.</summary>
public sealed class AssetRequest<T> : ICompletion where T : Asset
{
    public AssetRequest(Func<T?> load) => Host.Current.Post(() =>
    {
        // Before loading, so that a routine doesn't wait for ever if that fails.
        IsDone = true;
        Asset = load();
    });

    public bool IsDone { get; private set; }

    /// <summary>The asset; null until it is loaded, and if there is no such asset.</summary>
    public T? Asset { get; private set; }
}
