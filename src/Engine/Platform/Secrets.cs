using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Engine;

/// <summary>Turns secrets into texts that may be stored anywhere. The key lies in a file that only the user can read.</summary>
public static class Secrets
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16, HeadSize = NonceSize + TagSize;

    private static readonly PerHost<byte[]?> LastKey = new();

    /// <summary>The key and its copy.</summary>
    public static string[] KeyFiles =>
        [Path.Combine(Device.ProfileFolder, "secrets.key"), Path.Combine(Device.ProfileFolder, "secrets.key.bak")];

    public static string Protect(string secret)
    {
        var plain = Encoding.UTF8.GetBytes(secret);
        var box = new byte[HeadSize + plain.Length].AsSpan();
        RandomNumberGenerator.Fill(box[..NonceSize]);
        using var cipher = new AesGcm(Key() ?? Store(RandomNumberGenerator.GetBytes(KeySize)), TagSize);
        cipher.Encrypt(box[..NonceSize], plain, box[HeadSize..], box[NonceSize..HeadSize]);
        return Convert.ToBase64String(box);
    }

    /// <summary>None when the text was changed or protected under another key, or when the key is lost.</summary>
    public static string? Unprotect(string stored)
    {
        try
        {
            // A new one would be in the way of the old, should that be put back.
            if (Key() is not { } key) return null;
            var box = Convert.FromBase64String(stored).AsSpan();
            if (box.Length < HeadSize) return null;
            var plain = new byte[box.Length - HeadSize];
            using var cipher = new AesGcm(key, TagSize);
            cipher.Decrypt(box[..NonceSize], box[HeadSize..], box[NonceSize..HeadSize], plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    // A lost key would lock the player out for ever, so it has a copy, which also shows whether either was damaged. The running
    // program outlasts the loss of both.
    private static byte[]? Key()
    {
        var stored = Read(KeyFiles[0]) is { Length: KeySize } whole ? whole : null;
        var copy = CopiedKey();
        if ((copy ?? stored ?? LastKey.Value) is not { } key) return null;
        LastKey.Value = key;
        if (stored is null || copy is null || !stored.SequenceEqual(copy)) SafeFile.IfThereIsRoom(() => Store(key));
        return key;
    }

    private static byte[]? CopiedKey() =>
        Read(KeyFiles[1]) is { Length: > KeySize } both && both.AsSpan().EndsWith(SHA256.HashData(both[..KeySize]))
            ? both[..KeySize]
            : null;

    private static byte[] Store(byte[] key)
    {
        SafeFile.Keep(KeyFiles[0], key, ownerOnly: true);
        SafeFile.Keep(KeyFiles[1], [.. key, .. SHA256.HashData(key)], ownerOnly: true);
        return LastKey.Value = key;
    }

    private static byte[]? Read(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;
}
