namespace Yorunami.Engine;

/// <summary>A load that is put off to the next frame, and that a routine can wait for.</summary>
public sealed class AssetRequest<T> : ICompletion where T : Asset
{
    public AssetRequest(Func<T?> load) => Host.Current.Post(() =>
    {
        IsDone = true;
        Asset = load();
    });

    public bool IsDone { get; private set; }

    /// <summary>None until it is done, and where there is no such asset.</summary>
    public T? Asset { get; private set; }
}
