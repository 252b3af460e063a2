using System.Text;
using Sha1 = System.Security.Cryptography.SHA1;

namespace Yorunami.Client;

public static partial class FileManage
{
    private const int KeyedVersion = 2;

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

    public static byte[] EncryptionToBytes(byte[] data, string password, int version) =>
        version == KeyedVersion ? Encryption2(data, password) : Encryption1(data);

    public static byte[] EncryptionToBytes(string str, string password, int version) =>
        EncryptionToBytes(Encoding.UTF8.GetBytes(str), password, version);

    public static byte[] Encryption1(byte[] data) => Scrambler.Scramble(data);

    public static byte[] Encryption2(byte[] data, string password) => Scrambler.Scramble(data, password);

    public static byte[] DecryptionToBytes(byte[] data, string password) => Scrambler.Unscramble(data, password);

    /// <param name="offset">1 to skip the byte with the version, or 0 for data that doesn't begin with it.</param>
    public static byte[] Decryption1(byte[] data, int offset) => Scrambler.UnscrambleBody(data.AsSpan(offset));

    /// <param name="data">The scrambled data. Its first byte is the version, and is skipped.</param>
    public static byte[] Decryption2(byte[] data, string password) => Scrambler.UnscrambleBody(data.AsSpan(1), password);

    public static string DecryptionToString(byte[] data, string password) =>
        Encoding.UTF8.GetString(DecryptionToBytes(data, password));
}
