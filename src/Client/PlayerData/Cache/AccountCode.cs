namespace Yorunami.Client;

/// <summary>The form in which an account's secret code is kept on the device.</summary>
internal static class AccountCode
{
    private const string Mark = "protected:";

    /// <summary>Earlier versions stored the code as it is.</summary>
    public static bool IsPlain(string stored) => stored.Length > 0 && !stored.StartsWith(Mark, StringComparison.Ordinal);

    public static string Protect(string code) => code.Length == 0 ? "" : Mark + Secrets.Protect(code);

    /// <summary>Empty, which means "no account", when this device's key doesn't open it.</summary>
    public static string Reveal(string stored)
    {
        if (stored.Length == 0 || IsPlain(stored)) return stored;
        string? code = Secrets.Unprotect(stored[Mark.Length..]);
        if (code is null) Log.Err("the stored account code can't be read with this device's key");
        return code ?? "";
    }
}
