namespace Yorunami.Client;

/// <summary>Encrypts the secret code of the player's account before it is stored on the device.</summary>
internal static class AccountCode
{
    private const string Prefix = "protected:";

    /// <summary>Whether a stored code isn't encrypted, as in earlier versions.</summary>
    public static bool IsPlain(string stored) => stored.Length > 0 && !stored.StartsWith(Prefix, StringComparison.Ordinal);

    public static string Protect(string code) => code.Length == 0 ? "" : Prefix + Secrets.Protect(code);

    /// <summary>The decrypted code. It is empty, as if there were no account, if this device's key can't decrypt it.</summary>
    public static string Reveal(string stored)
    {
        if (stored.Length == 0 || IsPlain(stored)) return stored;
        string? code = Secrets.Unprotect(stored[Prefix.Length..]);
        if (code is null) Log.Err("the stored account code can't be read with this device's key");
        return code ?? "";
    }
}
