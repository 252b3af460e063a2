namespace Yorunami.Protocol;

/// <summary>
/// Says in which bundle a resource is, and where the bundle lies. Packing and loading share these rules.
/// </summary>
public static class ResourcePaths
{
    /// <summary>The folder of the resource server in which all downloads lie. It has this name for every system.</summary>
    public const string ServerFolder = "androidResource/";

    public const string Manifest = "MasterCsvs/ResFileVersionInfo.csv";
    public const string ManifestHeader = "Id,FileName,Size,InitLoad,IsAssetBundle,IsTutorial,Type,HashCode";
    public const string MasterBundle = "MasterCsvs";

    // Each of these folders has a twin: Game/Mission and Game/MyPage. On many disks, names that differ only by letter case mean
    // the same folder. So on every disk, the folders in this list have a "_" after their names.
    private static readonly string[] CaseTwins = ["Game/mission", "Game/Mypage"];

    public static string BundleFile(string key) => $"AssetBundle/{key}{PackedBundle.Extension}";

    public static string OnDisk(string path) =>
        CaseTwins.Aggregate(path, (result, twin) => result.Replace(twin + "/", twin + "_/"));

    public static string FromDisk(string path) =>
        CaseTwins.Aggregate(path, (result, twin) => result.Replace(twin + "_/", twin + "/"));

    public static ResourceType? TypeOf(string path)
    {
        var first = path.Split('/', 2)[0];

        // TryParse also takes numbers, such as "3", and these are no names of types.
        return Enum.TryParse<ResourceType>(first, out var type) && Enum.GetName(type) == first ? type : null;
    }

    public static string BundleKey(ResourceType type, string path) => type switch
    {
        // Each tip's icon is a bundle of its own: Game/TipsIcon/Icon_tips_006 is in the bundle Game/Icon_tips_006.
        ResourceType.Game when FolderOf(path).EndsWith("TipsIcon", StringComparison.Ordinal) => path.Replace("/TipsIcon/", "/"),
        ResourceType.Game => FolderOf(path),

        // All files of a unit are in one bundle: Units/Heroes/UM_12/FBX/UM_12_body is in the bundle Units/UM_12.
        ResourceType.Units when UnitNameIn(path) is { } unit => $"{path.Split('/')[0]}/{unit}",

        _ => string.Join('/', path.Split('/').Take(2)),
    };

    public static string FolderOf(string path) => path[..Math.Max(path.LastIndexOf('/'), 0)];

    public static string NameOf(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Whether a path that came from outside stays within the folder that it is joined to, on every system.</summary>
    public static bool StaysInside(string path)
    {
        var hasForbiddenLetter = path.Any(letter => letter is '\\' or ':' || char.IsControl(letter));
        if (hasForbiddenLetter) return false;

        // An empty name can begin an absolute path, and ".." leads to the parent folder. Some systems ignore blanks around it.
        return path.Split('/').All(name => name.Trim('.', ' ') != "");
    }

    // A name such as UM_12, or null if the path has none.
    private static string? UnitNameIn(string path) =>
        path.Split("UM_") is [_, var afterMark, ..] ? "UM_" + afterMark.Split('/')[0] : null;
}
