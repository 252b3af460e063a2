namespace Yorunami.Server;

/// <summary>A match that is not booked yet.</summary>
/// <param name="IsWin">What the player has reported; none before that.</param>
/// <param name="IsCalledOff">The player is told that it counts for nothing, unless their report comes after all.</param>
internal sealed record OpenMatch(string Key, bool? IsWin = null, bool IsCalledOff = false);
