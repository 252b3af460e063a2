namespace Yorunami.Client;

/// <summary>Invites a player to be the partner. <see cref="PVPInviterFriendToPVPServiceApi"/> goes with it.</summary>
public sealed class PVPInviterFriendApi : ServiceAPI
{
    public void Request(int playerId, string playerName, int targetId, string pbm) => Launch(
        ApiPaths.PVP_INVITER_FRIEND, ("inviterId", playerId), ("inviterName", playerName), ("inviteeId", targetId), ("pbm", pbm));

    /// <summary>The lobby has a box of its own for a failure.</summary>
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else Refuse();
    }
}
