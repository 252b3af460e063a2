namespace Yorunami.Client;

internal static class LocalResources
{
    /// <summary>Where a downloaded file lies on this device.</summary>
    public static string PathOf(string relativePath) => FileManage.PathFormat(ResourcePaths.OnDisk(relativePath));
}
