namespace Yorunami.Client;

/// <summary>Refuses an invitation.</summary>
public sealed class PVPCancelInviterApi : ServiceAPI
{
    /// <param name="playerId">The inviter.</param>
    /// <param name="targetId">The player.</param>
    public void Request(int playerId, int targetId) =>
        Launch(ApiPaths.PVP_CANCEL_INVITER, ("inviterId", playerId), ("inviteeId", targetId));
}
