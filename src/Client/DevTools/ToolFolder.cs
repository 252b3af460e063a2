using System.IO.Compression;

namespace Yorunami.Client;

/// <summary>Gives the profile what the tools read: the bundles as the last build packed them, and plain tables.</summary>
internal static class ToolFolder
{
    private const string SampleTemplate = "Game/DevTools/Parts/BundleSample";

    public static void Furnish(string servedContent)
    {
        var bundles = Path.Combine(servedContent, ResourcePaths.ServerFolder);
        foreach (var file in Directory.EnumerateFiles(bundles, "*.assetbundle", SearchOption.AllDirectories))
            Link(FileManage.PathFormat(Path.GetRelativePath(bundles, file)), file);

        foreach (var table in new[] { EffectTestScript.effectPath, EffectTestScript.effectListPath, UnitEditScript.csvPath })
        {
            var packed = Path.Combine(servedContent, "tables", Path.GetRelativePath(ResourcePaths.MasterBundle, table) + ".csv");
            LayOut(FileManage.PathFormat(table + ".csv"), FileManage.ReadString(packed));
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

    // A plain table follows the content until somebody changes it. The copy beside it tells whether they have.
    private static void LayOut(string file, string packed)
    {
        var (present, original) = (FileManage.ReadString(file), file + ".original");
        if (present == "" || present == packed || present == FileManage.ReadString(original))
        {
            FileManage.WriteString(file, packed);
            FileManage.WriteString(original, packed);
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
