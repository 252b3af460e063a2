namespace Yorunami.Server;

/// <summary>A feature that shows players what others are doing.</summary>
internal interface IPresenceWatcher
{
    /// <summary>Called in a transaction when a player has come, has gone or does something else now.</summary>
    void OnPresenceChanged(int playerId);
}
