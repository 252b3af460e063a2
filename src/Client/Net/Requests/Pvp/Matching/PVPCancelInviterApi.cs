namespace Yorunami.Client;

/// <summary>Refuses an invitation to a match of two against two.</summary>
public sealed class PVPCancelInviterApi : ServiceAPI
{
    public void Request(int inviterId, int inviteeId) =>
        Launch(ApiPaths.PVP_CANCEL_INVITER, ("inviterId", inviterId), ("inviteeId", inviteeId));
}
