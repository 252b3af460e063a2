namespace Yorunami.Client;

/// <summary>A word about a running match.</summary>
public abstract class PvpMatchRequest(string path, bool showsWaitPanel) : NoReturnSendServiceAPI
{
    public void Request(int playerId, string? redisKey)
    {
        needLoadingView = showsWaitPanel;
        Launch(path, ("playerId", playerId), ("redisKey", redisKey));
    }
}
