namespace Yorunami.Server;

/// <summary>A take-over code that waits for the new device.</summary>
/// <param name="SealedPassword">The old device shows the password again; only its account code unseals it.</param>
internal sealed record Handover(string Code, string PasswordHash, string SealedPassword, long ValidUntil);
