using System.Text;
using Yorunami.Client;
using Yorunami.Protocol;
using Yorunami.TestHost;

namespace Yorunami.Bench;

/// <summary>The packed master tables, as the texts that the client decodes.</summary>
internal static class MasterTexts
{
    public static string Bundle { get; } = Path.Combine(
        ServedContent.Folder,
        ResourcePaths.OnDisk(ResourcePaths.ServerFolder + ResourcePaths.BundleFile(ResourcePaths.MasterBundle)));

    public static Dictionary<string, string> ByPath { get; } = PackedTable.ReadAll(Bundle).ToDictionary(
        table => table.FileName, table => Encoding.UTF8.GetString(Scrambler.Unscramble(table.Content, table.FileName)));

    public static void Load()
    {
        foreach (var (path, text) in ByPath)
            MasterDataManage.AddMasterDAta(path, text);
    }
}
