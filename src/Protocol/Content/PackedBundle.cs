using System.IO.Compression;
using System.IO.Hashing;

namespace Yorunami.Protocol;

/// <summary>Checks bundle files without loading what is in them.</summary>
public static class PackedBundle
{
    public const string Extension = ".assetbundle";

    /// <summary>Whether a file is a bundle whose every entry still has its checksum. Any thread may ask.</summary>
    public static bool IsIntact(string file)
    {
        try
        {
            using var archive = ZipFile.OpenRead(file);
            return archive.Entries.All(HasItsChecksum);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private static bool HasItsChecksum(ZipArchiveEntry entry)
    {
        using var stream = entry.Open();
        var checksum = new Crc32();
        checksum.Append(stream);
        return checksum.GetCurrentHashAsUInt32() == entry.Crc32;
    }
}
