using Yorunami.Protocol;

namespace Yorunami.TestHost;

/// <summary>
/// Reads the downloadable content from where the build has put it, for tests that show content without starting the game.
/// </summary>
public sealed class ServedContent : IAssetFinder
{
    private readonly Dictionary<string, Bundle?> bundles = [];

    public static string Folder { get; } = TestServer.PackedContent;

    /// <summary>Lets the current host's templates reach all content and the texts of the language table.</summary>
    public static void Connect()
    {
        Resources.Downloaded = new ServedContent();
        LanguageManager.Init(Resources.BuiltIn<TextAsset>("MasterCsvs/InitLoad/M_Language")!.Text);
        Template.Language = LanguageManager.Find;
    }

    /// <summary>
    /// Copies bundles to where a download would put them, for code that loads them through the resource manager.
    /// </summary>
    public static void Install(params string[] keys)
    {
        foreach (var file in keys.Select(key => ResourcePaths.OnDisk(ResourcePaths.BundleFile(key))))
        {
            SafeFile.Write(FileManage.PathFormat(file),
                File.ReadAllBytes(Path.Combine(Folder, ResourcePaths.ServerFolder + file)));
        }
    }

    public T? Find<T>(string path) where T : Asset, IAssetKind<T>
    {
        if (ResourcePaths.TypeOf(path) is not { } type) return Find<T>($"{ResourceType.Game}/{path}");

        return BundleOf(ResourcePaths.BundleKey(type, path))?.Load<T>(ResourcePaths.NameOf(path));
    }

    private Bundle? BundleOf(string key)
    {
        if (bundles.TryGetValue(key, out var bundle)) return bundle;
        var file = Path.Combine(Folder, ResourcePaths.OnDisk(ResourcePaths.ServerFolder + ResourcePaths.BundleFile(key)));
        return bundles[key] = File.Exists(file) ? Bundle.Open(file, key) : null;
    }
}
