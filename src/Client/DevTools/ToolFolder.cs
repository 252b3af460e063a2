using System.IO.Compression;

namespace Yorunami.Client;

/// <summary>Puts files into the profile's folder, for the developers' tools to read.</summary>
internal static class ToolFolder
{
    private const string SampleTemplate = "Game/DevTools/Parts/BundleSample";

    /// <summary>
    /// Provides the bundles as the last build has packed them, the CSV files of some tables, and a small bundle for tests.
    /// </summary>
    public static void Furnish(string servedContent)
    {
        var bundles = Path.Combine(servedContent, ResourcePaths.ServerFolder);
        foreach (var file in Directory.EnumerateFiles(bundles, "*.assetbundle", SearchOption.AllDirectories))
            Link(FileManage.PathFormat(Path.GetRelativePath(bundles, file)), file);

        foreach (var table in new[] { EffectTestScript.effectPath, EffectTestScript.effectListPath, UnitEditScript.csvPath })
        {
            // For example, the table "MasterCsvs/Master/m_effect_list" is in the file "tables/Master/m_effect_list.csv".
            var name = Path.GetRelativePath(ResourcePaths.MasterBundle, table);
            var packedFile = Path.Combine(servedContent, "tables", name + ".csv");
            LayOut(FileManage.PathFormat(table + ".csv"), FileManage.ReadString(packedFile));
        }
        FileManage.WriteAllBytes(AssetBundleTest.BundleFile, SampleBundle());
    }

    private static void Link(string link, string file)
    {
        FileManage.CreateDirectoryName(link);
        File.Delete(link);
        try
        {
            File.CreateSymbolicLink(link, file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            File.Copy(file, link);
        }
    }

    // Writes a table's CSV file, and a copy beside it. If a developer changes the file, it differs from the copy, and isn't
    // overwritten any more.
    private static void LayOut(string file, string packedText)
    {
        var presentText = FileManage.ReadString(file);
        var original = file + ".original";
        var isUnchanged = presentText == "" || presentText == packedText || presentText == FileManage.ReadString(original);
        if (isUnchanged)
        {
            FileManage.WriteString(file, packedText);
            FileManage.WriteString(original, packedText);
        }
        else
        {
            EngineLog.Warning($"{file} has changes, and stands in for the packed table until it is deleted");
        }
    }

    private static byte[] SampleBundle()
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        using (var entry = new StreamWriter(archive.CreateEntry(AssetBundleTest.TemplateName).Open()))
            entry.Write($"""<Use template="{SampleTemplate}"/>""");
        return bytes.ToArray();
    }
}
