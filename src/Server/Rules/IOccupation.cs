namespace Yorunami.Server;

/// <summary>
/// A feature that occupies players, such as live matches, and so knows what they are doing. The status that it gives them counts
/// before any other.
/// </summary>
internal interface IOccupation
{
    /// <summary>The status of a player whom the feature occupies, or null for anybody else.</summary>
    /// <param name="unoccupied">The status that the player has if no feature occupies them.</param>
    int? StatusOf(int playerId, int unoccupied);
}
