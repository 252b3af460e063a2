namespace Yorunami.Server;

/// <summary>A feature that knows better than the player's own word, or a townsperson's hours, what somebody is doing.</summary>
internal interface IOccupation
{
    /// <returns>None for one whom it doesn't occupy.</returns>
    int? StatusOf(int playerId);
}
