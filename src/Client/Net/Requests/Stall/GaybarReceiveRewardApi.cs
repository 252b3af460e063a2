namespace Yorunami.Client;

/// <summary>Receives the gift of the night stall, after its scene.</summary>
public sealed class GaybarReceiveRewardApi : GaybarApi
{
    public void Request(int gaybarId) =>
        Launch(ApiPaths.PLAYER_RECEIVE_GAYBAR, ("playerId", DataManage.Player.playerId), ("gaybarId", gaybarId));
}
