using System.Text;

namespace Yorunami.Client;

// What start-up loads, a little each frame, so that the loading screen keeps moving.
public static partial class ResoucesManage
{
    private const string StartUpTables = "MasterCsvs/InitLoad/";

    // Some milliseconds of work. With a frame for each table, the player would wait a second for nothing.
    private const int BytesAFrame = 32 * 1024;

    /// <summary>
    /// Feeds the tables that the loading screens need: the downloaded ones, or at the first start the built-in copies.
    /// </summary>
    public static IEnumerable<Wait> InitLoadCSV()
    {
        var isDownloaded = FileManage.Exists(LocalResources.PathOf(GetAssetBundlePath(ResourcePaths.MasterBundle)));
        if (isDownloaded && LoadAssetBundle(ResourcePaths.MasterBundle) is { } bundle)
        {
            yield return Wait.For(FeedAndClose(bundle, isInitLoad: true));
            yield break;
        }
        foreach (var table in new[] { "M_Language", "m_tips", "m_tips_bg", "m_urls", "sound" })
        {
            if (LoadText(StartUpTables + table) is { } text) Feed(StartUpTables + table, () => text);
            yield return Wait.EndOfFrame;
        }
    }

    public static IEnumerable<Wait> InitCSV(Bundle assetBundle, bool isInitLoad, bool isTutorial)
    {
        var fed = 0;
        foreach (var table in assetBundle.LoadAll<SoCsv>())
        {
            if (table.isInitLoad != isInitLoad || table.isTutorial != isTutorial) continue;
            Feed(table.fileName, () => TextOf(table));
            fed += table.content.Length;
            if (fed < BytesAFrame) continue;
            fed = 0;
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Handles one bundle that the manifest marks for every start.</summary>
    public static IEnumerable<Wait> LoadAssetBundleCoroutine(ResourceType resFileType, string fileName)
    {
        var isPooled = resFileType is ResourceType.CONTENTS or ResourceType.Units or ResourceType.Effects
            or ResourceType.UnitAnimations or ResourceType.Game or ResourceType.Maps;
        var isInUse = AssetPool.Get(resFileType, fileName) is { IsNull: false };
        if (!isInUse && LoadAssetBundle(fileName) is { } bundle)
        {
            if (resFileType == ResourceType.MasterCsvs) yield return Wait.For(FeedAndClose(bundle, isInitLoad: false));
            if (isPooled) AssetPool.AddAssetBundle(resFileType, fileName, bundle);
            bundle.Close(withObjects: !isPooled);
        }
        yield return Wait.NextFrame;
    }

    // Also when a soft restart ends the routine half way.
    private static IEnumerable<Wait> FeedAndClose(Bundle tables, bool isInitLoad)
    {
        try
        {
            yield return Wait.For(InitCSV(tables, isInitLoad, isTutorial: false));
        }
        finally
        {
            tables.Close(withObjects: true);
        }
    }

    /// <summary>A plain file of the table's name takes the place of the packed text.</summary>
    private static string TextOf(SoCsv table)
    {
        if (!ResourcePaths.StaysInside(table.fileName)) throw new InvalidDataException("the name leaves the resource folder");
        if (FileManage.ReadString(LocalResources.PathOf(table.fileName + ".csv")) is { Length: > 0 } plain) return plain;
        var text = Encoding.UTF8.GetString(FileManage.DecryptionToBytes(table.content, table.fileName));
        EngineLog.Info($"{table.fileName}: {text.Length} characters");
        return text;
    }

    // One bad table must not keep the others, or the start-up, waiting.
    private static void Feed(string name, Func<string> text) =>
        EngineLog.Guard(() => MasterDataManage.AddMasterDAta(name, text()), name);
}
