namespace Yorunami.Engine;

/// <summary>The resources that ship inside the program, and the way to all others.</summary>
public sealed class Resources : HostService
{
    public const string BuiltInFile = "builtin.assetbundle";

    private readonly Lazy<Bundle?> builtIn;
    private IAssetFinder? finder;

    public Resources()
    {
        var folder = BuiltInFolder;
        builtIn = new Lazy<Bundle?>(() => Bundle.Open(Path.Combine(folder, BuiltInFile), name: ""));
        Scale = Host.PixelScale > 1 ? 2 : 1;
    }

    /// <summary>Where the build packs the content, seen from a program that the build made.</summary>
    public static string ContentFolder => Path.GetFullPath("../../../content", AppContext.BaseDirectory);

    /// <summary>Where the content that ships with the program lies.</summary>
    public static string BuiltInFolder =>
        Host.Current.Options.BuiltInFolder is { Length: > 0 } chosen ? chosen : Path.Combine(ContentFolder, "builtin");

    /// <summary>
    /// 1 or 2: the pixels a canvas unit of the pictures that are loaded. The window's size at the start chooses.
    /// </summary>
    public static int PixelScale
    {
        get => Current.Scale;
        set => Current.Scale = value;
    }

    /// <summary>Where <see cref="Find"/> looks for what is not built in.</summary>
    public static IAssetFinder? Downloaded
    {
        get => Current.finder;
        set => Current.finder = value;
    }

    /// <summary>A glaring picture that takes the place of a missing one on a development build; otherwise none.</summary>
    public static Sprite? StandIn => Host.Current.Options.IsDevelopment ? MissingPicture.Make() : null;

    internal static Resources Current => Host.Service<Resources>();

    internal int Scale { get; private set; }
    internal HashSet<Bundle> OpenBundles { get; } = [];

    internal RecentAssets RecentlyUsed { get; } = new();

    /// <summary>A built-in resource by its path without extension, or none.</summary>
    public static T? BuiltIn<T>(string path) where T : Asset, IAssetKind<T> => Current.builtIn.Value?.Load<T>(path);

    /// <summary>A built-in or downloaded resource, or none. This is how templates get what they name.</summary>
    public static T? Find<T>(string path) where T : Asset, IAssetKind<T> => BuiltIn<T>(path) ?? Downloaded?.Find<T>(path);

    /// <summary>Frees every asset that nothing refers to any more, beside the frames.</summary>
    public static void ReleaseUnused()
    {
        Current.RecentlyUsed.Clear();
        NativeHeap.ReturnHoles();

        // Pixels are large objects, which the collector would otherwise let pile up. Without a window none are made.
        if (HostWindow.IsOpen) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    public override void Dispose()
    {
        foreach (var bundle in OpenBundles.ToList()) bundle.Close(withObjects: false);
        base.Dispose();
    }
}
