using System.Text;
using Sha1 = System.Security.Cryptography.SHA1;

namespace Yorunami.Client;

public static partial class FileManage
{
    public static string GetFileHash(byte[] data) => Convert.ToHexStringLower(Sha1.HashData(data));

    /// <summary>
    /// The hash of a file, or an empty text if the file is missing. For a file that can't be read this throws an exception, so
    /// that the file isn't taken for a missing one.
    /// </summary>
    public static string GetFileHash(string filePath) => Exists(filePath) ? GetFileHash(File.ReadAllBytes(filePath)) : "";

    /// <summary>This also brings the caller's <see cref="FileInfo"/> up to date.</summary>
    public static string GetFileHash(FileInfo file)
    {
        file.Refresh();
        return GetFileHash(file.FullName);
    }

    /// <summary>The hash of a text. It has capital letters, unlike those of files.</summary>
    public static string SHA1(string text) => Convert.ToHexString(SHAToBytes(text));

    public static byte[] SHAToBytes(string text) => Sha1.HashData(Encoding.UTF8.GetBytes(text));
}
