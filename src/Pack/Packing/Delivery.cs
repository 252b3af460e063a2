using System.IO.Enumeration;

namespace Yorunami.Pack;

/// <summary>
/// Says how content reaches the player: inside the program or by download, and which downloads the start and the tutorial need.
/// </summary>
/// <param name="rows">
/// The rows of delivery.txt. Each begins with "builtin", "startup" or "later". After "builtin" comes a pattern of resource paths,
/// and after the others a pattern of bundles' keys. The tutorial can do without the bundles that are "later".
/// </param>
public sealed class Delivery(IEnumerable<(int Line, string[] Cells)> rows)
{
    public const string File = "delivery.txt";

    private readonly ILookup<string, string> patterns = rows.Select(Checked).ToLookup(cells => cells[0], cells => cells[1]);

    /// <summary>The key of the bundle that holds an asset, or <see cref="PackedAsset.BuiltIn"/>.</summary>
    /// <param name="path">The asset's resource path, without extension.</param>
    public string BundleOf(string path)
    {
        // The client finds the bundle of a download by the path's type. So what has no type can't be downloaded.
        if (ResourcePaths.TypeOf(path) is not { } type || IsListedBuiltIn(path)) return PackedAsset.BuiltIn;
        return ResourcePaths.BundleKey(type, path);
    }

    public bool IsListedBuiltIn(string path) => Matches("builtin", path);

    public bool IsLoadedAtStartUp(string bundleKey) => Matches("startup", bundleKey);

    public bool IsNeededByTutorial(string bundleKey) => !Matches("later", bundleKey);

    private static string[] Checked((int Line, string[] Cells) row) => row.Cells is ["builtin" or "startup" or "later", _]
        ? row.Cells
        : throw new ContentException(File, row.Line, "expected builtin, startup or later, then a pattern");

    private bool Matches(string kind, string path) =>
        patterns[kind].Any(pattern => FileSystemName.MatchesSimpleExpression(pattern, path, ignoreCase: false));
}
