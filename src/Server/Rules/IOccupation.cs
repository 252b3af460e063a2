namespace Yorunami.Server;

/// <summary>
/// A feature that occupies players, such as a match, and so knows what they are doing. Its word counts more than what their
/// clients say, or than a townsperson's hours.
/// </summary>
internal interface IOccupation
{
    /// <summary>The status of a player whom the feature occupies, or null for anybody else.</summary>
    int? StatusOf(int playerId);
}
