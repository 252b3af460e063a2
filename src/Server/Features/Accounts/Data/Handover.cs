namespace Yorunami.Server;

/// <summary>A take-over code that waits for the new device.</summary>
/// <param name="SealedPassword">The old device shows the password again; only its account code unseals it.</param>
internal sealed record Handover(string Code, string PasswordHash, string SealedPassword, long ValidUntil)
{
    /// <summary>The account has moved, but the new device has not shown yet that its account code has reached it.</summary>
    public bool IsTaken { get; init; }
}
