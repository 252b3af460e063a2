using System.Text;

namespace Yorunami.Client;

// Loads the tables when the game starts. It does a little in each frame, so that the loading screen keeps moving.
public static partial class ResoucesManage
{
    private const string StartUpTables = "MasterCsvs/InitLoad/";

    // Reading so much takes a few milliseconds. With only one table a frame the start would take a second longer.
    private const int BytesAFrame = 32 * 1024;

    /// <summary>
    /// Loads the tables that the loading screen needs: the downloaded ones or, at the first start, those that are built in.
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

    /// <summary>Loads a part of the tables in a bundle: those whose two flags have these values.</summary>
    /// <param name="isInitLoad">True for the tables that the loading screen needs, and false for those that it doesn't.</param>
    /// <param name="isTutorial">True for the tables that only the tutorial needs, and false for the usual ones.</param>
    public static IEnumerable<Wait> InitCSV(Bundle assetBundle, bool isInitLoad, bool isTutorial)
    {
        var bytesThisFrame = 0;
        foreach (var table in assetBundle.LoadAll<SoCsv>())
        {
            if (table.isInitLoad != isInitLoad || table.isTutorial != isTutorial) continue;
            Feed(table.fileName, () => TextOf(table));
            bytesThisFrame += table.content.Length;
            if (bytesThisFrame < BytesAFrame) continue;
            bytesThisFrame = 0;
            yield return Wait.NextFrame;
        }
    }

    /// <summary>
    /// Loads the tables of a bundle. A bundle without tables is only opened as a test, and closed again. If a bundle can't be
    /// opened, <see cref="LoadAssetBundle"/> lets the next start download it again.
    /// </summary>
    public static IEnumerable<Wait> LoadAssetBundleCoroutine(ResourceType resFileType, string fileName)
    {
        var isPooled = resFileType is ResourceType.CONTENTS or ResourceType.Units or ResourceType.Effects
            or ResourceType.UnitAnimations or ResourceType.Game or ResourceType.Maps;
        var isInUse = AssetPool.Get(resFileType, fileName) is { IsNull: false };
        if (!isInUse && LoadAssetBundle(fileName) is { } bundle)
        {
            if (resFileType == ResourceType.MasterCsvs)
            {
                yield return Wait.For(FeedAndClose(bundle, isInitLoad: false));
            }
            else
            {
                // For some types the pool has an entry even while the bundle is closed.
                if (isPooled) AssetPool.AddAssetBundle(resFileType, fileName, bundle);
                bundle.Close(withAssets: false);
            }
        }

        yield return Wait.NextFrame;
    }

    private static IEnumerable<Wait> FeedAndClose(Bundle tables, bool isInitLoad)
    {
        try
        {
            yield return Wait.For(InitCSV(tables, isInitLoad, isTutorial: false));
        }
        finally
        {
            // A soft restart may end the routine before all tables are loaded. The bundle is closed even then.
            tables.Close(withAssets: true);
        }
    }

    // A plain file with the table's name replaces the table.
    private static string TextOf(SoCsv table)
    {
        if (!ResourcePaths.StaysInside(table.fileName)) throw new InvalidDataException("the name leaves the resource folder");
        if (FileManage.ReadString(LocalResources.PathOf(table.fileName + ".csv")) is { Length: > 0 } plain) return plain;
        var text = Encoding.UTF8.GetString(FileManage.DecryptionToBytes(table.content, table.fileName));
        EngineLog.Info($"{table.fileName}: {text.Length} characters");
        return text;
    }

    // An error in one table is only logged, so that the others are loaded and the game can start.
    private static void Feed(string name, Func<string> text) =>
        EngineLog.Guard(() => MasterDataManage.AddMasterDAta(name, text()), name);
}
