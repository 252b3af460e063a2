using System.IO.Enumeration;

namespace Yorunami.Pack;

/// <summary>How content reaches the player: inside the program, with the tutorial's download, or later.</summary>
public sealed class Delivery(IEnumerable<(int Line, string[] Cells)> rows)
{
    public const string File = "delivery.txt";

    private readonly ILookup<string, string> patterns = rows
        .Select(row => row.Cells is ["builtin" or "startup" or "later", _]
            ? row.Cells
            : throw new ContentException(File, row.Line, "expected builtin, startup or later, then a pattern"))
        .ToLookup(cells => cells[0], cells => cells[1]);

    /// <summary>The key of the bundle for a resource path without extension, or <see cref="PackedAsset.BuiltIn"/>.</summary>
    public string PlaceOf(string path) =>
        ResourcePaths.TypeOf(path) is { } type && !IsListedBuiltIn(path)
            ? ResourcePaths.BundleKey(type, path)
            : PackedAsset.BuiltIn;

    public bool IsListedBuiltIn(string path) => Matches("builtin", path);

    public bool IsLoadedAtStartUp(string key) => Matches("startup", key);

    public bool IsNeededByTutorial(string key) => !Matches("later", key);

    private bool Matches(string kind, string path) =>
        patterns[kind].Any(pattern => FileSystemName.MatchesSimpleExpression(pattern, path, ignoreCase: false));
}
