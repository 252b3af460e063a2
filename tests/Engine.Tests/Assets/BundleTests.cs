/*
 * Checks how bundles, which are zip files here, find, share, release and refuse their assets, and
 * how built-in sprites follow the picture scale and their texture. Most bundle tests write a small
 * archive with Open and then load from it. The tests for damage close that bundle, change the
 * bytes of its file and open it again, expecting one line in the host's log.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;

namespace Yorunami.Engine.Tests;

public sealed class BundleTests : HostTest
{
    private string BundleFile => Path.Combine(Device.ProfileFolder, "test.assetbundle");

    [Fact]
    public void AssetsAreFoundByKindAndNameInAnyCaseAndAreShared()
    {
        var bundle = Open(("Note.txt", "one"), ("note.xml", "<Object/>"), ("v1.2.txt", "two"));

        // The extension in the request doesn't matter. The kind that is asked for tells "Note.txt"
        // from "note.xml".
        Assert.Same(bundle.Load<TextAsset>("Note"), bundle.Load<TextAsset>("NOTE.csv"));
        Assert.NotNull(bundle.Load<Template>("note"));
        Assert.Null(bundle.Load<Sprite>("note"));
        Assert.Equal(["one", "two"], bundle.LoadAll<TextAsset>().Select(asset => asset.Text));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ClosingTakesTheObjectsAlongOnlyOnRequest(bool withAssets)
    {
        var bundle = Open(("note.txt", "one"));
        var taken = bundle.Load<TextAsset>("note");

        bundle.Close(withAssets);

        // The variable still holds its object, so this relies on the asset's own == operator,
        // which treats a released one as null.
        Assert.Equal(withAssets, taken == null);
        Assert.Null(bundle.Load<TextAsset>("note"));
        Assert.Equal("one", Bundle.Open(BundleFile)!.Load<TextAsset>("note")!.Text);
    }

    [Theory]
    [InlineData(1, 240)]
    [InlineData(2, 480)]
    public void ThePixelScaleChoosesTheSheetButNotTheSizeOnTheCanvas(int scale, float pixelsWide)
    {
        Resources.Current.PictureScale = scale;

        var sprite = Resources.BuiltIn<Sprite>("ui/btn-sub")!;

        // The doubled sheet has a region of 480 pixels, while size and border stay in canvas
        // units.
        Assert.Equal(
            (new Vector2(240, 64), pixelsWide, new Margins(24, 24, 50, 26)), (sprite.Size, sprite.Region.Width, sprite.Border));
    }

    [Fact]
    public void ASpriteGoesWithItsTextureAndLoadsAnew()
    {
        var sprite = Resources.BuiltIn<Sprite>("icon/back")!;

        sprite.Texture.Release();

        Assert.True(sprite == null);
        Assert.True(Resources.BuiltIn<Sprite>("icon/back")!.Texture != null);
    }

    [Fact]
    public void ReleaseUnusedFreesOnlyWhatNothingRefersTo()
    {
        var bundle = Open(("kept.txt", "one"), ("dropped.txt", "two"));
        var kept = bundle.Load<TextAsset>("kept");
        // Loaded in a method of its own, so that no local variable here keeps the asset alive.
        var dropped = LoadAndForget(bundle, "dropped");

        GC.Collect();
        // A collection alone doesn't free the asset, so something besides this test still holds it
        // until ReleaseUnused.
        Assert.True(dropped.IsAlive);
        Resources.ReleaseUnused();
        GC.Collect();

        Assert.False(dropped.IsAlive);
        // This use of the variable also keeps the asset referenced during the collections above.
        Assert.Same(kept, bundle.Load<TextAsset>("kept"));
    }

    [Fact]
    public void ADamagedEntryGivesNoneAndOneLogLineAndSparesTheOthers()
    {
        Open(("good.txt", "fine"), ("bad.txt", "original")).Close(withAssets: true);
        var bytes = File.ReadAllBytes(BundleFile);
        // Entries are stored uncompressed, so the text can be found in the file. Flipping one bit
        // of it breaks the entry's checksum but leaves the archive's directory whole.
        bytes[bytes.AsSpan().IndexOf("original"u8)] ^= 1;
        File.WriteAllBytes(BundleFile, bytes);

        var bundle = Bundle.Open(BundleFile)!;
        bundle.Damaged += Note("damaged");

        Assert.Null(bundle.Load<TextAsset>("bad"));
        Assert.NotNull(bundle.Load<TextAsset>("good"));
        Assert.Contains("test/bad.txt", Assert.Single(Host.Errors).Text);
        Saw("damaged");
    }

    [Fact]
    public void AFileThatIsCutOffGivesNoneAndOneLogLine()
    {
        Open(("note.txt", "one")).Close(withAssets: true);
        // A zip file ends with the record that locates its directory, so losing 10 bytes there
        // spoils the whole archive.
        File.WriteAllBytes(BundleFile, File.ReadAllBytes(BundleFile)[..^10]);

        Assert.Null(Bundle.Open(BundleFile));
        Assert.Single(Host.Errors);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference LoadAndForget(Bundle bundle, string name) => new(bundle.Load<TextAsset>(name));

    private Bundle Open(params (string Name, string Text)[] entries)
    {
        // The archive writes its directory when it is disposed, so this block must end before the
        // bundle is opened. Create mode throws if the file exists, so a test can call this only
        // once.
        using (var archive = ZipFile.Open(BundleFile, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in entries)
            {
                using var stream = archive.CreateEntry(name, CompressionLevel.NoCompression).Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }
        }
        return Bundle.Open(BundleFile)!;
    }
}
