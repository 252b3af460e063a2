namespace Yorunami.Client;

/// <summary>Tells the server something about a live match. There is no reply.</summary>
public abstract class PvpMatchRequest(string path, bool showsWaitPanel) : NoReturnSendServiceAPI
{
    /// <param name="redisKey">The key of the match's room.</param>
    public void Request(int playerId, string? redisKey)
    {
        needLoadingView = showsWaitPanel;
        Launch(path, ("playerId", playerId), ("redisKey", redisKey));
    }
}
