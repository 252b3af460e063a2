using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Server;

/// <summary>Makes codes, and brings credentials into the forms in which they may be stored.</summary>
internal static class Secrecy
{
    // People copy these codes by hand, so there are no 0, O, 1 and I, which look alike.
    private const string CodeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
    private const int SaltLength = 16;
    private const int HashLength = 32;

    // These rounds take about 45 ms, and the server serves nobody else meanwhile. That happens rarely: a password is needed only
    // when an account moves to another device.
    private const int PasswordRounds = 100_000;
    private const int NonceLength = 12;
    private const int TagLength = 16;

    public static string NewCode(int length) => RandomNumberGenerator.GetString(CodeLetters, length);

    /// <summary>
    /// The digest of a long random code or identifier. A password that a person chose needs <see cref="HashPassword"/> instead.
    /// </summary>
    public static string Digest(string code) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(code)));

    public static string HashPassword(string password) =>
        Convert.ToBase64String(SaltAndHash(password, RandomNumberGenerator.GetBytes(SaltLength)));

    public static bool MatchesHash(string password, string hash)
    {
        var stored = Convert.FromBase64String(hash);
        return CryptographicOperations.FixedTimeEquals(stored, SaltAndHash(password, stored[..SaltLength]));
    }

    /// <summary>Encrypts a text so that only the secret can open it. The secret has to be long and random.</summary>
    public static string Seal(string text, string secret)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var box = new byte[NonceLength + TagLength + plain.Length].AsSpan();
        var nonce = box[..NonceLength];
        var tag = box.Slice(NonceLength, TagLength);
        var encrypted = box[(NonceLength + TagLength)..];
        RandomNumberGenerator.Fill(nonce);
        using var cipher = CipherOf(secret);
        cipher.Encrypt(nonce, plain, encrypted, tag);
        return Convert.ToBase64String(box);
    }

    /// <summary>Decrypts a sealed text, or returns null when it was sealed with another secret.</summary>
    public static string? Unseal(string sealedText, string secret)
    {
        var box = Convert.FromBase64String(sealedText).AsSpan();
        var nonce = box[..NonceLength];
        var tag = box.Slice(NonceLength, TagLength);
        var encrypted = box[(NonceLength + TagLength)..];
        var plain = new byte[encrypted.Length];
        using var cipher = CipherOf(secret);
        try
        {
            cipher.Decrypt(nonce, encrypted, tag, plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    private static byte[] SaltAndHash(string password, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(password, salt, PasswordRounds, HashAlgorithmName.SHA512, HashLength)];

    // Makes a key of the right length from a secret of any length. HMAC gets the fixed text as its key and the secret as its
    // message. That looks swapped, but it is the usual way to derive a key.
    private static AesGcm CipherOf(string secret) =>
        new(HMACSHA256.HashData("seal"u8, Encoding.UTF8.GetBytes(secret)), TagLength);
}
