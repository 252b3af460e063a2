namespace Yorunami.Server;

/// <summary>A take-over code that a profile has issued.</summary>
/// <param name="SealedPassword">That profile shows the password again; only its account code unseals it.</param>
/// <param name="Taker">
/// The device that has taken the account with it. It may do so again until it has logged in: had the reply been lost, nobody
/// would own the account.
/// </param>
/// <param name="IsOver">The account has moved, with this code or another.</param>
internal sealed record Handover(
    string Code, int PlayerId, string PasswordHash, string SealedPassword, long ValidUntil, string? Taker = null, bool IsOver = false)
{
    public bool IsFor(string device) => !IsOver && (Taker ?? device) == device;

    public bool HasExpired(long now) => Taker is null && now >= ValidUntil;

    /// <returns>None for an account code that has not issued it.</returns>
    public string? PasswordFor(string accountCode) => Secrecy.Unseal(SealedPassword, accountCode);
}
