namespace Yorunami.Server;

/// <summary>A match that is not booked yet.</summary>
/// <param name="IsWin">What the player has reported; none before that.</param>
internal sealed record OpenMatch(string Key, bool? IsWin = null);
