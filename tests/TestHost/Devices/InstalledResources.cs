using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Puts all content on a device as a finished download would. To save time, the files are links.</summary>
/// <remarks>
/// That is safe because the game only replaces or deletes these files. A test that writes into one must download it instead.
/// </remarks>
internal static class InstalledResources
{
    public static void LinkTo(TestServer server)
    {
        var served = Path.Combine(server.Settings.ContentFolder, ResourcePaths.ServerFolder);
        var manifest = File.ReadAllText(Path.Combine(served, "AssetBundle", ResourcePaths.Manifest));
        foreach (var file in MResFileVersionInfo.ReadAll(manifest).Values.Select(row => ResourcePaths.OnDisk(row.RelativePath)))
        {
            var link = FileManage.PathFormat(file);
            Directory.CreateDirectory(Path.GetDirectoryName(link)!);
            File.CreateSymbolicLink(link, Path.Combine(served, file));
        }

        ResFileVersionInfoManage.StoreManifest(manifest);
        FileManage.WriteString(FileManage.PathFormat(ResFileVersionInfoManage.resFileVersionInfoOldPath), manifest.TrimEnd());
        ResFileVersionInfoManage.SetDownloadNovraSound(true);

        var version = new GameVersion();
        version.Decode(server.Get<WebSite>().AnnounceVersion());
        version.Save();
    }
}
