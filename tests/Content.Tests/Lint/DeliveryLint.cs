/*
 * Tests the packed bundles on disk against the manifest that lists them, the client's own table
 * loader and the templates. The base class connects the served content before each test, and
 * Served turns a path into its place in that folder. Nothing is packed here, so the tests judge
 * whatever the folder holds.
 */
using System.Text.Json;

namespace Yorunami.Content.Tests;

/// <summary>The packed content, as clients download it.</summary>
public sealed class DeliveryLint : ContentLint
{
    private static string Manifest => File.ReadAllText(Served("AssetBundle/" + ResourcePaths.Manifest));

    [Fact]
    public void TheManifestIsCanonicalAndTellsTheTruth()
    {
        var rows = MResFileVersionInfo.ReadAll(Manifest).Values;

        // The first line is no row. Each later line must equal what its parsed row writes back, in
        // the same order.
        Assert.Equal(Manifest.TrimEnd('\n').Split('\n').Skip(1), rows.Select(row => row.ToString()));
        Assert.All(rows, row => Assert.Equal(row.size, new FileInfo(Served(row.RelativePath)).Length));
        // Only start-up bundles without a row fail; rows beyond them are fine.
        Assert.Empty(StartUpBundles.Keys.Except(rows.Select(row => row.fileName)));
        Assert.Contains(rows, row => row is { fileName: ResourcePaths.MasterBundle, isInitLoad: true, isTutorial: true });
    }

    [Fact]
    public void EveryTableLoads()
    {
        var tables = Bundle.Open(Served(ResourcePaths.BundleFile(ResourcePaths.MasterBundle)))!;

        // The loader works in steps, so the host must step after each. Its errors gather in
        // Host.Errors and fail the test only in the report below.
        foreach (var isInitLoad in new[] { true, false })
            foreach (var _ in ResoucesManage.InitCSV(tables, isInitLoad, isTutorial: false)) Host.Step();

        Report(Host.Errors.Select(error => error.ToString()));
    }

    /// <summary>
    /// Some bundles are unloaded when their view closes. Another view that showed their pictures would lose them.
    /// </summary>
    [Fact]
    public void ABundleThatGoesWithAViewIsItsOwn()
    {
        var templates = Content.Files("Templates/", "*.xml");
        var bundlesOf = JsonSerializer.Deserialize<Dictionary<string, string[]>>(
            Resources.BuiltIn<TextAsset>("MemoryOptimize/MemoryOptimizeData")!.Text)!;

        foreach (var (view, bundles) in bundlesOf)
        {
            var folder = Path.GetDirectoryName(templates.Single(file => Path.GetFileNameWithoutExtension(file) == view))!;
            var strangers = templates.Where(file => !file.StartsWith(folder, StringComparison.Ordinal)).ToList();
            Report(bundles.SelectMany(bundle => Matches(strangers, $@"""(?:Game/)?({bundle}/\w+)"))
                .Select(use => $"{use.Place}: {use.Value} goes when {view} does"));
            // A misspelt bundle would match no template above and pass unnoticed, so its file must
            // exist.
            Assert.All(bundles, bundle => Assert.True(File.Exists(Served(ResourcePaths.BundleFile("Game/" + bundle)))));
        }
    }

    // The file that the server hands out under this path.
    private static string Served(string path) =>
        Path.Combine(ServedContent.Folder, ResourcePaths.ServerFolder, ResourcePaths.OnDisk(path));
}
