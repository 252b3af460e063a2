namespace Yorunami.Play.Tests;

/// <summary>An account with the code that opens it for one profile.</summary>
public sealed record AccountKey(int PlayerId, string Code);
