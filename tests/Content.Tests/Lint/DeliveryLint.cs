namespace Yorunami.Content.Tests;

/// <summary>The packed content, as the client will meet it.</summary>
public sealed class DeliveryLint : ContentLint
{
    private static string Manifest => File.ReadAllText(Served("AssetBundle/" + ResourcePaths.Manifest));

    [Fact]
    public void TheManifestIsCanonicalAndTellsTheTruth()
    {
        var rows = MResFileVersionInfo.ReadAll(Manifest).Values;

        Assert.Equal(Manifest.TrimEnd('\n').Split('\n').Skip(1), rows.Select(row => row.ToString()));
        Assert.All(rows, row => Assert.Equal(row.size, new FileInfo(Served(row.RelativePath)).Length));
        Assert.Empty(StartUpBundles.Keys.Except(rows.Select(row => row.fileName)));
        Assert.Contains(rows, row => row is { fileName: ResourcePaths.MasterBundle, isInitLoad: true, isTutorial: true });
    }

    [Fact]
    public void EveryTableLoads()
    {
        var tables = Bundle.Open(Served(ResourcePaths.BundleFile(ResourcePaths.MasterBundle)))!;

        foreach (var isInitLoad in new[] { true, false })
            foreach (var _ in ResoucesManage.InitCSV(tables, isInitLoad, isTutorial: false)) Host.Step();

        Report(Host.Errors.Select(error => error.ToString()));
    }

    private static string Served(string path) =>
        Path.Combine(ServedContent.Folder, ResourcePaths.ServerFolder, ResourcePaths.OnDisk(path));
}
