using System.Text;

namespace Yorunami.Client;

public static partial class FileManage
{
    private const int KeyedVersion = 2;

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
