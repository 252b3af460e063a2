namespace Yorunami.Client;

/// <summary>
/// Accepts an invitation to a match of two against two. Then both players get the event
/// <see cref="EngineEventType.PVP_INVITER_TEAM_MEMBER_COMPLETE"/>.
/// </summary>
public sealed class PVPResponseInviteToPVPServiceApi : ServiceAPI
{
    /// <param name="playerId">The id of the player who has sent the invitation.</param>
    /// <param name="targetId">The id of this player, who accepts it.</param>
    /// <param name="pbm">This player's team as JSON text.</param>
    public void Request(int playerId, int targetId, string pbm)
    {
        needLoadingView = false;
        Launch(ApiPaths.PVP_RESPONSE_INVITE_PVPSERVICE, ("inviterId", playerId), ("inviteeId", targetId), ("pbm", pbm));
    }
}
