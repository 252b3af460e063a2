namespace Yorunami.Play.Tests;

/// <summary>A take-over code that a player has written down.</summary>
/// <param name="Issuer">The account that the code hands over.</param>
public sealed record PaperTicket(string Name, string LeadCode, AccountKey Issuer, DateTimeOffset ValidUntil)
{
    public const string Password = "pass";

    /// <summary>The profile that has taken the account over with this code, or null until one has.</summary>
    public Profile? Taker { get; set; }

    /// <summary>Whether the code is worth nothing any more: the account has moved on since, or its taker has logged in.</summary>
    public bool IsOver { get; set; }
}
