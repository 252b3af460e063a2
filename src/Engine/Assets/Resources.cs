namespace Yorunami.Engine;

/// <summary>Finds resources by their path: those that ship with the program, and downloaded ones.</summary>
public sealed class Resources : HostService
{
    public const string BuiltInFile = "builtin.assetbundle";

    private readonly Lazy<Bundle?> builtIn;
    private IAssetFinder? finder;

    public Resources()
    {
        // Read now, while the host to which these resources belong is certainly the current one.
        var folder = BuiltInFolder;
        builtIn = new Lazy<Bundle?>(() => Bundle.Open(Path.Combine(folder, BuiltInFile), name: ""));
        PictureScale = Host.PixelScale > 1 ? 2 : 1;
    }

    /// <summary>The folder into which the build packs the content.</summary>
    public static string ContentFolder => Path.GetFullPath("../../../content", AppContext.BaseDirectory);

    public static string BuiltInFolder =>
        Host.Current.Options.BuiltInFolder is { Length: > 0 } chosen ? chosen : Path.Combine(ContentFolder, "builtin");

    public static IAssetFinder? Downloaded
    {
        get => Current.finder;
        set => Current.finder = value;
    }

    /// <summary>A picture that a development build shows in place of a missing one; null in other builds.</summary>
    public static Sprite? StandIn => Host.Current.Options.MarksMissingPictures ? MissingPicture.Make() : null;

    /// <summary>
    /// How many pixels a canvas unit has in the pictures that are loaded: 1 or 2. It follows from the window's size at the start.
    /// </summary>
    public int PictureScale { get; set; }

    internal static Resources Current => Host.Service<Resources>();

    internal HashSet<Bundle> OpenBundles { get; } = [];

    internal RecentAssets RecentlyUsed { get; } = new();

    /// <summary>A built-in resource by its path without extension, or null.</summary>
    public static T? BuiltIn<T>(string path) where T : Asset, IAssetKind<T> => Current.builtIn.Value?.Load<T>(path);

    /// <summary>A built-in or downloaded resource by its path without extension, or null.</summary>
    public static T? Find<T>(string path) where T : Asset, IAssetKind<T> => BuiltIn<T>(path) ?? Downloaded?.Find<T>(path);

    /// <summary>Frees all assets to which nothing refers any more. Most of the work runs beside the frames.</summary>
    public static void ReleaseUnused()
    {
        Current.RecentlyUsed.Clear();

        // This returns what was freed earlier. What the collector frees now, in the background, is returned the next time.
        NativeHeap.ReturnUnusedMemory();

        // Pictures are large objects, for which the collector seldom runs by itself. Without a window no pixels are made.
        if (HostWindow.IsOpen) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    public override void Dispose()
    {
        foreach (var bundle in OpenBundles.ToList()) bundle.Close(withAssets: false);
        base.Dispose();
    }
}
