namespace Yorunami.Client;

/// <summary>Refuses an invitation to a match of two against two.</summary>
public sealed class PVPCancelInviterApi : ServiceAPI
{
    /// <param name="playerId">The id of the player who has sent the invitation.</param>
    /// <param name="targetId">The id of this player, who refuses it.</param>
    public void Request(int playerId, int targetId) =>
        Launch(ApiPaths.PVP_CANCEL_INVITER, ("inviterId", playerId), ("inviteeId", targetId));
}
