namespace Yorunami.Engine;

/// <summary>Knows which bundle holds a resource path.</summary>
public interface IAssetFinder
{
    T? Find<T>(string path) where T : Asset, IAssetKind<T>;
}
