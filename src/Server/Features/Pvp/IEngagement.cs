namespace Yorunami.Server;

/// <summary>
/// A stage on the way through a match: a search, an invitation, a pair, or the match itself. A player is in one stage at a time.
/// </summary>
internal interface IEngagement
{
    bool Holds(int playerId);

    /// <summary>Takes a player out of this stage, if they are in it, and tells the players who were waiting for them.</summary>
    void Release(int playerId);
}
