namespace Yorunami.Server;

/// <summary>A feature that shows players what others are doing.</summary>
internal interface IPresenceWatcher
{
    /// <summary>They do something else now, have come or have gone; in a transaction.</summary>
    void OnStatus(int playerId);
}
