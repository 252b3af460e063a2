using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Yorunami.Protocol;

/// <summary>One table as it lies in the master bundle; its content is scrambled with the file name as password.</summary>
/// <param name="IsInitLoad">Whether the loading screen already needs the table.</param>
/// <param name="IsTutorial">Whether only the tutorial needs the table.</param>
public sealed record PackedTable(string FileName, bool IsInitLoad, bool IsTutorial, byte[] Content)
{
    public const string Extension = ".table";

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(this);

    public static PackedTable FromBytes(byte[] bytes) => Checked(JsonSerializer.Deserialize<PackedTable>(bytes));

    /// <summary>Reads a master bundle without the engine, as the server does.</summary>
    public static List<PackedTable> ReadAll(string bundleFile)
    {
        using var bundle = ZipFile.OpenRead(bundleFile);
        return [.. bundle.Entries.Where(entry => entry.Name.EndsWith(Extension, StringComparison.Ordinal)).Select(Read)];
    }

    public static List<PackedTable> ReadServed(string contentFolder) => ReadAll(ServedBundle(contentFolder));

    public static string ServedBundle(string contentFolder) =>
        Path.Combine(contentFolder, ResourcePaths.ServerFolder, ResourcePaths.BundleFile(ResourcePaths.MasterBundle));

    public string ToText() => Encoding.UTF8.GetString(Scrambler.Unscramble(Content, FileName));

    private static PackedTable Read(ZipArchiveEntry entry)
    {
        using var stream = entry.Open();
        return Checked(JsonSerializer.Deserialize<PackedTable>(stream));
    }

    private static PackedTable Checked(PackedTable? table) =>
        table is { FileName: not null, Content: not null }
            ? table
            : throw new InvalidDataException("a table without name or content");
}
