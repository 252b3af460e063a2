namespace Yorunami.Server;

/// <summary>A feature that shows players what others are doing.</summary>
internal interface IPresenceWatcher
{
    /// <summary>
    /// Called in a transaction when a player's status has changed: when they have come, have gone or do something else now.
    /// </summary>
    void OnStatus(int playerId);
}
