namespace Yorunami.Server;

/// <summary>A match whose result isn't in the player's record yet.</summary>
internal sealed record OpenMatch(string Key);
