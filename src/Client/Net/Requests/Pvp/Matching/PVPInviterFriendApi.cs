namespace Yorunami.Client;

/// <summary>
/// Invites another player to be the partner in a match of two against two. <see cref="PVPInviterFriendToPVPServiceApi"/> has to
/// be sent with it.
/// </summary>
public sealed class PVPInviterFriendApi : ServiceAPI
{
    /// <param name="targetId">The id of the invited player.</param>
    /// <param name="pbm">This player's team as JSON text.</param>
    public void Request(int playerId, string playerName, int targetId, string pbm) => Launch(
        ApiPaths.PVP_INVITER_FRIEND, ("inviterId", playerId), ("inviterName", playerName), ("inviteeId", targetId), ("pbm", pbm));

    // No message is shown here, because the lobby has one of its own for a refusal.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else Refuse();
    }
}
