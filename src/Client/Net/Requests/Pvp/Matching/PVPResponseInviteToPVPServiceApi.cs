namespace Yorunami.Client;

/// <summary>Accepts an invitation; "pvp_inviter_team_member_complete" follows for both.</summary>
public sealed class PVPResponseInviteToPVPServiceApi : ServiceAPI
{
    /// <param name="playerId">The inviter.</param>
    /// <param name="targetId">The player.</param>
    public void Request(int playerId, int targetId, string pbm)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_RESPONSE_INVITE_PVPSERVICE, ("inviterId", playerId), ("inviteeId", targetId), ("pbm", pbm));
    }
}
