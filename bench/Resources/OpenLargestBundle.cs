using System.IO.Compression;

namespace Yorunami.Bench;

/// <summary>The time that it takes to open the bundle with the most entries. The baseline lists the same archive.</summary>
internal sealed class OpenLargestBundle : Benchmark
{
    public override string Unit => "ms";
    public override Limit Limit => Limit.Absolute(5);

    public override double Ours()
    {
        using var host = new HeadlessHost();
        var file = Largest();
        return Timing.Milliseconds(() => Bundle.Open(file)!.Close(withAssets: true));
    }

    public override double Baseline()
    {
        var file = Largest();
        return Timing.Milliseconds(() => EntriesOf(file));
    }

    private static string Largest() =>
        Directory.GetFiles(Resources.ContentFolder, "*.assetbundle", SearchOption.AllDirectories).MaxBy(EntriesOf)!;

    private static int EntriesOf(string file)
    {
        using var archive = ZipFile.OpenRead(file);
        return archive.Entries.Count;
    }
}
