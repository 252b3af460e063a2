using Yorunami.Client;
using Yorunami.Protocol;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>The packed master tables, as the texts that the client decodes.</summary>
internal static class MasterTexts
{
    public static Dictionary<string, string> ByPath { get; } =
        PackedTable.ReadServed(TestServer.PackedContent).ToDictionary(table => table.FileName, table => table.ToText());

    public static void Load()
    {
        foreach (var (path, text) in ByPath) MasterDataManage.AddMasterDAta(path, text);
    }
}
