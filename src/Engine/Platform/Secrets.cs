using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Engine;

/// <summary>Turns secrets into texts that may be stored anywhere. The key lies in a file that only the user can read.</summary>
public static class Secrets
{
    private const int KeySize = 32, NonceSize = 12, TagSize = 16, HeadSize = NonceSize + TagSize;

    public static string Protect(string secret)
    {
        var plain = Encoding.UTF8.GetBytes(secret);
        var box = new byte[HeadSize + plain.Length].AsSpan();
        RandomNumberGenerator.Fill(box[..NonceSize]);
        using var cipher = new AesGcm(Key(), TagSize);
        cipher.Encrypt(box[..NonceSize], plain, box[HeadSize..], box[NonceSize..HeadSize]);
        return Convert.ToBase64String(box);
    }

    /// <summary>None when the text was changed or protected under another key.</summary>
    public static string? Unprotect(string stored)
    {
        try
        {
            var box = Convert.FromBase64String(stored).AsSpan();
            if (box.Length < HeadSize) return null;
            var plain = new byte[box.Length - HeadSize];
            using var cipher = new AesGcm(Key(), TagSize);
            cipher.Decrypt(box[..NonceSize], box[HeadSize..], box[NonceSize..HeadSize], plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return null;
        }
    }

    private static byte[] Key()
    {
        var path = Path.Combine(Device.DataFolder, "secrets.key");
        if (File.Exists(path) && File.ReadAllBytes(path) is { Length: KeySize } stored) return stored;
        var key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.Write(path, key, ownerOnly: true);
        return key;
    }
}
