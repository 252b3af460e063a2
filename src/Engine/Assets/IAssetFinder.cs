namespace Yorunami.Engine;

/// <summary>Finds a resource by its path, whichever bundle holds it.</summary>
public interface IAssetFinder
{
    T? Find<T>(string path) where T : Asset, IAssetKind<T>;
}
