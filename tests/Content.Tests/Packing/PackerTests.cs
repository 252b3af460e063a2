/*
 * Packs a small content tree in the host's profile folder and checks the packer's report, its exit
 * state and the files it leaves. The constructor lays down two equal views and one drawing, which
 * make the three jobs that the reports count. The tests then mostly follow one path: pack, change
 * or damage something on disk, pack again and compare. Each run builds a new packer, so only the
 * "cache" and "out" folders carry knowledge from one run to the next.
 */
namespace Yorunami.Content.Tests;

/// <summary>
/// Packing content into bundles. Each run does only what has changed since the last one, and names faulty sources.
/// </summary>
public sealed class PackerTests : IDisposable
{
    /// <summary>
    /// The red path fills the whole viewBox, so each corner of the packed picture must be red,
    /// however it is stretched.
    /// </summary>
    private const string Square =
        """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><path d="M0 0H8V8H0Z" fill="red"/></svg>""";
    /// <summary>
    /// The trailing slash is needed, as the tests append file names to it directly.
    /// </summary>
    private const string Downloads = "out/server/androidResource/AssetBundle/";

    private readonly HeadlessHost host = new();

    public PackerTests()
    {
        string[] stepsCode = [.. new ArtStep().RerunsOnChangesIn, .. new TemplateStep().RerunsOnChangesIn];
        // The packer watches these files as well as the content. Any text does, as long as a test
        // can replace it with another.
        foreach (var code in stepsCode) Write(code, "the step's code");
        // Both views have the same text. The tests of the cache and of equal rows depend on that.
        Write("Content/Templates/Game/A/View.xml", "<Object/>");
        Write("Content/Templates/Game/B/View.xml", "<Object/>");
        Write("Content/Art/Things/square.svg", Square);
    }

    /// <summary>
    /// Reads the file anew at each use, so a test has to keep the old rows in a variable before it
    /// packs again.
    /// </summary>
    private string[] Manifest => File.ReadAllLines(At(Downloads + ResourcePaths.Manifest));
    private string[] CachedFiles => Directory.GetFiles(At("cache"), "*", SearchOption.AllDirectories);

    public void Dispose() => host.Dispose();

    [Fact]
    public void AChangedSourceRepacksOnlyItselfAndAnUnchangedTreeNothing()
    {
        Pack();
        var manifest = Manifest;
        // An empty report means that no job ran and nothing was written.
        Assert.Equal("", Pack());

        Write("Content/Templates/Game/B/View.xml", "<Image/>");

        Assert.StartsWith("Ran 1 of 3 jobs, wrote 2 files", Pack());
        // Except leaves the rows that are new or changed. Only that of Game/B may be among them.
        Assert.Contains(",Game/B,", Assert.Single(Manifest.Except(manifest)));
    }

    [Fact]
    public void AChangeOfAStepsCodeRunsItsJobsAgain()
    {
        Pack();
        Write(new TemplateStep().RerunsOnChangesIn[0], "other code");

        // The two views run again, the drawing doesn't. Their bundles come out with the same
        // bytes, so no file is written.
        Assert.StartsWith("Ran 2 of 3 jobs, wrote 0 files", Pack());
    }

    [Fact]
    public void TheCacheForgetsWhatNobodyUsedForAWeekAndMakesAgainWhatItLost()
    {
        Pack();
        var files = CachedFiles.Length;
        Write("Content/Templates/Game/B/View.xml", "<Image/>");
        // Eight days is just past the week. What the next run uses must survive in spite of this
        // date, and only the job of the old view B may go.
        foreach (var file in CachedFiles) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-8));

        Assert.StartsWith("Ran 1 of 3 jobs", Pack());
        // The new view adds a job and its bytes, and the old job goes: 2 - 1 = 1 file more.
        Assert.Equal(files + 1, CachedFiles.Length); // The old job is gone; its bytes are still those of the other view.
        Assert.Equal("", Pack());

        // The records of the jobs remain, but without the bytes they are of no use, so all three
        // jobs have to run.
        Directory.Delete(At("cache/bytes"), recursive: true);
        Assert.StartsWith("Ran 3 of 3 jobs", Pack());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADamagedFileIsMadeAnewThoughNoSourceHasChanged(bool isCacheDamagedToo)
    {
        Pack();
        var file = At(Downloads + "Game/A.assetbundle");
        var whole = File.ReadAllBytes(file);
        List<string> damaged = [file];
        // With a whole cache the bundle can be restored from it. With damaged bytes there too, the
        // packer has to notice this and make them again instead of copying them.
        if (isCacheDamagedToo) damaged.AddRange(CachedFiles.Where(path => path.Contains("bytes")));
        // Cutting off three bytes leaves a file that exists and is almost whole, so a check for
        // mere existence wouldn't find the damage.
        foreach (var path in damaged) File.WriteAllBytes(path, File.ReadAllBytes(path)[..^3]);

        Pack();

        Assert.Equal(whole, File.ReadAllBytes(file));
        Assert.Equal("", Pack());
    }

    [Fact]
    public void RowsOfEqualFilesDifferAndOutliveTheirNeighbours()
    {
        Pack();
        var manifest = Manifest;
        Assert.Equal(3, MResFileVersionInfo.ReadAll(string.Join('\n', manifest)).Count);

        File.Delete(At("Content/Templates/Game/A/View.xml"));
        Pack();

        // The rows that remain must be the same texts in the same order, although Game/B had the
        // same content as the view that is gone.
        Assert.Equal(manifest.Where(row => !row.Contains(",Game/A,")), Manifest);
        Assert.False(File.Exists(At(Downloads + "Game/A.assetbundle")));
    }

    [Fact]
    public void KeysThatDifferByCaseAloneGetFilesThatDifferByMore()
    {
        // The keys are Game/Mission/UIPrefab and Game/mission/UIPrefab. The underscore at the end
        // of the second folder is dropped from the key but stays in the file's path, so the two
        // bundles don't collide where file names ignore case.
        Write("Content/Templates/Game/Mission/UIPrefab/One.xml", "<Object/>");
        Write("Content/Templates/Game/mission_/UIPrefab/Two.xml", "<Object/>");

        Pack();

        Assert.Contains(Manifest, row => row.Contains(",Game/mission/UIPrefab,"));
        Assert.True(File.Exists(At(Downloads + "Game/mission_/UIPrefab.assetbundle")));
    }

    [Fact]
    public void TheTableGivesADrawingAnotherNameSizeAndMargins()
    {
        Write("Content/Art/pictures.txt", "Things/wide Things/square size=32x16 margins=1/2/3/4");
        Host.Service<Resources>().PictureScale = 2;

        Pack();

        var sprite = Bundle.Open(At(Downloads + "Game/Things.assetbundle"))!.Load<Sprite>("wide")!;
        // Size and margins come back as the table gives them, even at a picture scale of 2.
        Assert.Equal((new Vector2(32, 16), new Margins(1, 2, 3, 4)), (sprite.Size, sprite.Border));
        // Max lies just outside the region, hence the - 1, and a pixel takes four bytes. If the
        // region ended at (64, 32) in a texture 64 wide, this would be (31 * 64 + 63) * 4 = 8188.
        // Red there shows that the drawing reaches the region's far corner.
        var lastPixel = (int)((sprite.Region.Max.Y - 1) * sprite.Texture.Width + sprite.Region.Max.X - 1) * 4;
        Assert.Equal([255, 0, 0, 255], sprite.Texture.ReadPixels()[lastPixel..][..4]);
    }

    [Theory]
    [InlineData("Templates/Game/A/View.xml", "<Object>\n<Image>\n</Object>", 3)]
    [InlineData("Art/Things/square.svg", "<svg viewBox='0 0 8 8'>\n<g </svg>", 2)]
    [InlineData("Art/pictures.txt", "# a comment\nThings/new Things/lost", 2)]
    [InlineData("Art/pictures.txt", "Things/square margins=1/2", 1)]
    [InlineData("delivery.txt", "sometime Game/A", 1)]
    public void AFaultySourceIsNamedWithItsLineAndTheOutputStays(string source, string text, int line)
    {
        Pack();
        var manifest = Manifest;
        Write("Content/" + source, text);

        Assert.Contains($"{source}({line}): error", Pack(succeeds: false));
        // A failed run must leave the earlier manifest as it was.
        Assert.Equal(manifest, Manifest);
    }

    private static string At(string path) => Path.Combine(Device.ProfileFolder, path);

    private static void Write(string path, string text) => SafeFile.Write(At(path), text);

    // Packs the content.
    // Returns what the packer reports: an empty text if nothing was to be done.
    private static string Pack(bool succeeds = true)
    {
        var report = new StringWriter();
        var packer = new Packer(new ContentTree(At("Content")), new PackCache(At("cache")), report);
        // The result is checked here, so a caller that expects a failure has to say so.
        Assert.Equal(succeeds, packer.Run([new ArtStep(), new TemplateStep()], At("out")));
        return report.ToString();
    }
}
