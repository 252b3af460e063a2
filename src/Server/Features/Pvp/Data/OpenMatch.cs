namespace Yorunami.Server;

/// <summary>A match whose result isn't in the player's record yet.</summary>
/// <param name="IsWin">Whether the player has reported a victory, or null before their report.</param>
internal sealed record OpenMatch(string Key, bool? IsWin = null);
