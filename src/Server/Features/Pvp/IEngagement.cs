namespace Yorunami.Server;

/// <summary>A stage on the way through a match: a search, an invitation, a pair, the match. Nobody is at two at once.</summary>
internal interface IEngagement
{
    bool Holds(int playerId);

    /// <summary>The player is gone from it, and whoever waited for them is told.</summary>
    void Release(int playerId);
}
