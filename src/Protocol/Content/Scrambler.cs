using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Protocol;

/// <summary>
/// Scrambles packed tables lightly. The result is a format byte, and then each byte of the table, XOR-ed with a key. So players
/// don't read the tables by accident. It is no protection.
/// </summary>
public static class Scrambler
{
    private const byte FixedByteForm = 1, KeyedForm = 2;
    private const int KeyLength = 16;

    private static ReadOnlySpan<byte> FixedByte => [0x5B];

    public static byte[] Scramble(string text, string password) => Scramble(Encoding.UTF8.GetBytes(text), password);

    public static byte[] Scramble(byte[] data, string password) => [KeyedForm, .. Xor(data, KeyOf(password))];

    public static byte[] Scramble(byte[] data) => [FixedByteForm, .. Xor(data, FixedByte)];

    public static byte[] Unscramble(ReadOnlySpan<byte> data, string password) => data switch
    {
        [KeyedForm, .. var body] => UnscrambleBody(body, password),
        [FixedByteForm, .. var body] => UnscrambleBody(body),

        // The format byte may be missing if the fixed byte was used.
        _ => UnscrambleBody(data),
    };

    public static byte[] UnscrambleBody(ReadOnlySpan<byte> body, string password) => Xor(body, KeyOf(password));

    public static byte[] UnscrambleBody(ReadOnlySpan<byte> body) => Xor(body, FixedByte);

    private static ReadOnlySpan<byte> KeyOf(string password) =>
        SHA1.HashData(Encoding.UTF8.GetBytes(password)).AsSpan(0, KeyLength);

    private static byte[] Xor(ReadOnlySpan<byte> data, ReadOnlySpan<byte> key)
    {
        var result = new byte[data.Length];
        for (var i = 0; i < data.Length; i++) result[i] = (byte)(data[i] ^ key[i % key.Length]);
        return result;
    }
}
