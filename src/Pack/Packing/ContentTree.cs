using System.Collections.Concurrent;

namespace Yorunami.Pack;

/// <summary>The folder of the sources. All paths begin there, and use forward slashes.</summary>
public sealed class ContentTree(string root)
{
    private readonly ConcurrentDictionary<string, string> hashes = [];

    public string Root { get; } = Path.GetFullPath(root);

    public Delivery Delivery => field ??= new Delivery(Rows(Delivery.File));

    public string FullPath(string path) => Path.GetFullPath(path, Root);

    public bool Exists(string path) => File.Exists(FullPath(path));

    public string ReadText(string path) => File.ReadAllText(FullPath(path));

    public byte[] ReadBytes(string path) => File.ReadAllBytes(FullPath(path));

    /// <summary>
    /// The files in a folder and below it, always in the same order. There are none if the folder doesn't exist.
    /// </summary>
    public List<string> Files(string folder, string pattern = "*")
    {
        if (!Directory.Exists(FullPath(folder))) return [];

        var paths = Directory.EnumerateFiles(FullPath(folder), pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Root, file).Replace('\\', '/'));
        return [.. paths.Order(StringComparer.Ordinal)];
    }

    /// <summary>
    /// The rows of a list with their line numbers. Blanks separate the cells of a row, and "#" begins a comment line. There
    /// are no rows if the file doesn't exist.
    /// </summary>
    public List<(int Line, string[] Cells)> Rows(string path)
    {
        if (!Exists(path)) return [];

        var rows = File.ReadLines(FullPath(path))
            .Select((line, index) => (Line: index + 1, Cells: line.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        return [.. rows.Where(row => row.Cells.Length > 0 && !row.Cells[0].StartsWith('#'))];
    }

    /// <summary>The hash of a file. That of a folder covers the names and contents of all files in it.</summary>
    public string HashOf(string path) => hashes.GetOrAdd(path, _ => Directory.Exists(FullPath(path))
        ? Fingerprint.Of(Files(path).SelectMany(file => new[] { file, HashOf(file) }))
        : Fingerprint.Of(ReadBytes(path)));
}
