namespace Yorunami.Server;

/// <summary>A take-over code that a profile has issued, with which the account can be moved to another device.</summary>
/// <param name="SealedPassword">
/// The password in a form that only the issuing profile's account code can unseal, so that this profile can show it again.
/// </param>
/// <param name="Taker">
/// The device that has taken the account with this code, or null. The device may use the code again until it has logged in.
/// Otherwise nobody could log in any more if the first reply was lost.
/// </param>
/// <param name="IsOver">Whether the account has moved for good, with this code or another one.</param>
internal sealed record Handover(
    string Code, int PlayerId, string PasswordHash, string SealedPassword, long ValidUntil, string? Taker = null,
    bool IsOver = false)
{
    public bool MayBeUsedBy(string device) => !IsOver && (Taker is null || Taker == device);

    public bool HasExpired(long now) => Taker is null && now >= ValidUntil;

    /// <summary>The password, or null if another account code than this one has issued the handover.</summary>
    public string? PasswordFor(string accountCode) => Secrecy.Unseal(SealedPassword, accountCode);
}
