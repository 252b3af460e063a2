namespace Yorunami.Client;

/// <summary>
/// Tells the server, on the PVP connection, who has sent an invitation. The answer to the invitation comes on that connection
/// too.
/// </summary>
public sealed class PVPInviterFriendToPVPServiceApi : NoReturnSendServiceAPI
{
    public void Request(int playerId, string pbm)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_INVITER_FRIEND_PVPSERVICE, ("inviterId", playerId), ("pbm", pbm));
    }
}
