using System.Collections.Concurrent;

namespace Yorunami.Pack;

/// <summary>The sources. Paths start at the content folder and use forward slashes.</summary>
public sealed class ContentTree(string root)
{
    private readonly ConcurrentDictionary<string, string> hashes = [];

    public string Root { get; } = Path.GetFullPath(root);

    public Delivery Delivery => field ??= new Delivery(Rows(Delivery.File));

    public string FullPath(string path) => Path.GetFullPath(path, Root);

    public bool Exists(string path) => File.Exists(FullPath(path));

    public string ReadText(string path) => File.ReadAllText(FullPath(path));

    public byte[] ReadBytes(string path) => File.ReadAllBytes(FullPath(path));

    /// <summary>The files in and below a folder, in a fixed order.</summary>
    public List<string> Files(string folder, string pattern = "*") => !Directory.Exists(FullPath(folder)) ? [] :
    [
        .. Directory.EnumerateFiles(FullPath(folder), pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal),
    ];

    /// <summary>
    /// The rows of a list whose cells are set apart by blanks, with their line numbers. "#" begins a comment line.
    /// </summary>
    public List<(int Line, string[] Cells)> Rows(string path) => !Exists(path) ? [] :
    [
        .. File.ReadLines(FullPath(path))
            .Select((line, index) => (Line: index + 1, Cells: line.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
            .Where(row => row.Cells is [[not '#', ..], ..]),
    ];

    /// <summary>The hash of a file, or of everything in a folder.</summary>
    public string HashOf(string path) => hashes.GetOrAdd(path, _ => Directory.Exists(FullPath(path))
        ? Fingerprint.Of(Files(path).SelectMany(file => new[] { file, HashOf(file) }))
        : Fingerprint.Of(ReadBytes(path)));
}
