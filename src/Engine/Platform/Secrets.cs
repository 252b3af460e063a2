using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Engine;

/// <summary>
/// Encrypts secrets, so that they can be stored anywhere. The key is in a file that only the user can read.
/// </summary>
public static class Secrets
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16, HeadSize = NonceSize + TagSize;

    private static readonly PerHost<byte[]?> LastKey = new();

    public static string[] KeyFiles => [KeyFile, KeyCopyFile];

    private static string KeyFile => Path.Combine(Device.ProfileFolder, "secrets.key");
    private static string KeyCopyFile => Path.Combine(Device.ProfileFolder, "secrets.key.bak");

    public static string Protect(string secret)
    {
        var plain = Encoding.UTF8.GetBytes(secret);
        var box = new byte[HeadSize + plain.Length].AsSpan();
        var nonce = box[..NonceSize];
        var tag = box[NonceSize..HeadSize];
        RandomNumberGenerator.Fill(nonce);
        var key = RecoverKey() ?? Store(RandomNumberGenerator.GetBytes(KeySize));
        using var cipher = new AesGcm(key, TagSize);
        cipher.Encrypt(nonce, plain, box[HeadSize..], tag);
        return Convert.ToBase64String(box);
    }

    /// <summary>
    /// The secret, or null if the stored text was changed or belongs to another key, or if the key is lost.
    /// </summary>
    public static string? Unprotect(string stored)
    {
        try
        {
            // No new key is made here: somebody may still put the lost one back.
            if (RecoverKey() is not { } key) return null;
            var box = Convert.FromBase64String(stored).AsSpan();
            if (box.Length < HeadSize) return null;
            var nonce = box[..NonceSize];
            var tag = box[NonceSize..HeadSize];
            var plain = new byte[box.Length - HeadSize];
            using var cipher = new AesGcm(key, TagSize);
            cipher.Decrypt(nonce, box[HeadSize..], tag, plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    // Without the key, the player could never log in again. So there is a copy, and a running program also remembers the key. A
    // file that is missing or damaged is written anew.
    private static byte[]? RecoverKey()
    {
        var stored = Read(KeyFile);
        if (stored is not { Length: KeySize }) stored = null;

        // The copy comes first, since its hash shows that it isn't damaged.
        var copy = CopiedKey();
        var key = copy ?? stored ?? LastKey.Value;
        if (key is null) return null;

        LastKey.Value = key;
        var areBothWhole = stored is not null && copy is not null && stored.SequenceEqual(copy);
        if (!areBothWhole) SafeFile.TryToWrite(() => Store(key));
        return key;
    }

    private static byte[]? CopiedKey()
    {
        if (Read(KeyCopyFile) is not { Length: > KeySize } bytes) return null;

        var key = bytes[..KeySize];
        return bytes.AsSpan().EndsWith(SHA256.HashData(key)) ? key : null;
    }

    private static byte[] Store(byte[] key)
    {
        SafeFile.WriteDurably(KeyFile, key, ownerOnly: true);
        SafeFile.WriteDurably(KeyCopyFile, [.. key, .. SHA256.HashData(key)], ownerOnly: true);
        LastKey.Value = key;
        return key;
    }

    private static byte[]? Read(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;
}
