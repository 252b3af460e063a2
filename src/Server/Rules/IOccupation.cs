namespace Yorunami.Server;

/// <summary>
/// A feature that occupies players, such as live matches, and so knows what they are doing. The status that it gives them counts
/// before the one that their clients have reported.
/// </summary>
internal interface IOccupation
{
    /// <summary>The status of a player whom the feature occupies, or null for anybody else.</summary>
    /// <param name="reported">What the player is doing according to their client.</param>
    int? StatusOf(int playerId, int reported);
}
