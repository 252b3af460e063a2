/*
 * Passes a relative path through ResourcePaths.OnDisk first, and its result through
 * FileManage.PathFormat.
 */
namespace Yorunami.Client;

internal static class LocalResources
{
    public static string PathOf(string relativePath) => FileManage.PathFormat(ResourcePaths.OnDisk(relativePath));
}
