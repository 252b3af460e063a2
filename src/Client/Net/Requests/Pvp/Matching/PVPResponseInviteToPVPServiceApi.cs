namespace Yorunami.Client;

/// <summary>
/// Accepts an invitation to a match of two against two. Then both players get the event
/// <see cref="EngineEventType.PVP_INVITER_TEAM_MEMBER_COMPLETE"/>.
/// </summary>
public sealed class PVPResponseInviteToPVPServiceApi : ServiceAPI
{
    public void Request(int inviterId, int inviteeId, string teamText)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_RESPONSE_INVITE_PVPSERVICE, ("inviterId", inviterId), ("inviteeId", inviteeId), ("pbm", teamText));
    }
}
