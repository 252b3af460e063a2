namespace Yorunami.Client;

/// <summary>Links the player to an SNS account; type 0 with an empty id removes the link.</summary>
public sealed class BindSNSApi : SnsServiceAPI
{
    /// <param name="iconUrl">Not sent.</param>
    public void Request(int playerID, int snsType, string snsId, string iconUrl)
    {
        Log.Warning("BindSNSApi!!!!!!!!!!!!!!!!snsType:" + snsType);
        int? knownId = playerID > 0 ? playerID : null;
        Launch(ApiPaths.SNS_BAND, ("playerId", knownId), ("snsType", snsType), ("snsId", snsId));
    }
}
