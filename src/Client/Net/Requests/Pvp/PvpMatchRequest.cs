namespace Yorunami.Client;

/// <summary>A one-way word about a running match, on the PVP connection.</summary>
public abstract class PvpMatchRequest(string path, bool showsWaitPanel) : NoReturnSendServiceAPI
{
    public void Request(int playerId, string? redisKey)
    {
        needLoadingView = showsWaitPanel;
        Launch(path, ("playerId", playerId), ("redisKey", redisKey));
    }

    protected override void SetRemoter() => remoter = RemoteManager.PVPRemoter;
}
