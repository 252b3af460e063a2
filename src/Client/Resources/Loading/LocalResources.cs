namespace Yorunami.Client;

internal static class LocalResources
{
    /// <summary>The path of a downloaded file on this device.</summary>
    public static string PathOf(string relativePath) => FileManage.PathFormat(ResourcePaths.OnDisk(relativePath));
}
