/*
 * Supplies assets that Resources.Find didn't get from the built-in bundle.
 */
namespace Yorunami.Engine;

public interface IAssetFinder
{
    T? Find<T>(string path) where T : Asset, IAssetKind<T>;
}
