namespace Yorunami.Engine;

/// <summary>The resources that ship inside the program, and the way to all others.</summary>
public sealed class Resources
{
    public const string BuiltInFile = "builtin.assetbundle";

    private Bundle? builtIn;
    private bool isBuiltInOpened;

    /// <summary>Where the build packs the content, seen from a program that the build made.</summary>
    public static string ContentFolder => Path.GetFullPath("../../../content", AppContext.BaseDirectory);

    /// <summary>1 or 2: the pixels a canvas unit of pictures that are loaded from now on.</summary>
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

    private IAssetFinder? finder;

    internal static Resources Current { get; } = new();

    internal int Scale { get; private set; } = 1;
    internal HashSet<Bundle> OpenBundles { get; } = [];

    /// <summary>Keeps assets in memory until the next <see cref="ReleaseUnused"/>, whoever else refers to them.</summary>
    internal HashSet<Asset> RecentlyUsed { get; } = [];

    /// <summary>A built-in resource by its path without extension, or none.</summary>
    public static T? BuiltIn<T>(string path) where T : Asset, IAssetKind<T> => Current.OpenBuiltIn()?.Load<T>(path);

    /// <summary>A built-in or downloaded resource, or none. This is how templates get what they name.</summary>
    public static T? Find<T>(string path) where T : Asset, IAssetKind<T> => BuiltIn<T>(path) ?? Downloaded?.Find<T>(path);

    /// <summary>Leaves every asset that nothing refers to any more to the garbage collector.</summary>
    public static void ReleaseUnused() => Current.RecentlyUsed.Clear();

    private Bundle? OpenBuiltIn()
    {
        if (isBuiltInOpened) return builtIn;
        isBuiltInOpened = true;
        return builtIn = Bundle.Open(Path.Combine(ContentFolder, "builtin", BuiltInFile));
    }
}
