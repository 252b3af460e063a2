using System.IO.Enumeration;

namespace Yorunami.Pack;

/// <summary>Says how content reaches the player: inside the program, with the tutorial's download, or later.</summary>
/// <param name="rows">
/// The rows of delivery.txt. Each has one of these ways, and the pattern of the paths for which it holds.
/// </param>
public sealed class Delivery(IEnumerable<(int Line, string[] Cells)> rows)
{
    public const string File = "delivery.txt";

    private readonly ILookup<string, string> patterns = rows.Select(Checked).ToLookup(cells => cells[0], cells => cells[1]);

    /// <summary>The key of the bundle that holds an asset, or <see cref="PackedAsset.BuiltIn"/>.</summary>
    /// <param name="path">The asset's resource path, without extension.</param>
    public string PlaceOf(string path)
    {
        if (ResourcePaths.TypeOf(path) is not { } type || IsListedBuiltIn(path)) return PackedAsset.BuiltIn;
        return ResourcePaths.BundleKey(type, path);
    }

    public bool IsListedBuiltIn(string path) => Matches("builtin", path);

    public bool IsLoadedAtStartUp(string key) => Matches("startup", key);

    public bool IsNeededByTutorial(string key) => !Matches("later", key);

    private static string[] Checked((int Line, string[] Cells) row) => row.Cells is ["builtin" or "startup" or "later", _]
        ? row.Cells
        : throw new ContentException(File, row.Line, "expected builtin, startup or later, then a pattern");

    private bool Matches(string kind, string path) =>
        patterns[kind].Any(pattern => FileSystemName.MatchesSimpleExpression(pattern, path, ignoreCase: false));
}
