namespace Yorunami.Client;

/// <summary>Makes the inviter known on the PVP connection, which will bring the answer.</summary>
public sealed class PVPInviterFriendToPVPServiceApi : NoReturnSendServiceAPI
{
    public void Request(int playerId, string pbm)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE, ("inviterId", playerId), ("pbm", pbm));
    }
}
