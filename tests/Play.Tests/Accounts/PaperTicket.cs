namespace Yorunami.Play.Tests;

/// <summary>A take-over code, as it was written down.</summary>
public sealed record PaperTicket(string Name, string LeadCode, AccountKey Issuer, DateTimeOffset ValidUntil)
{
    public const string Password = "pass";

    public Profile? Taker { get; set; }

    /// <summary>The account has moved since.</summary>
    public bool IsOver { get; set; }
}
