namespace Yorunami.Client;

/// <summary>
/// Invites another player to be the partner in a match of two against two. <see cref="PVPInviterFriendToPVPServiceApi"/> has to
/// be sent with it.
/// </summary>
public sealed class PVPInviterFriendApi : ServiceAPI
{
    public void Request(int inviterId, string inviterName, int inviteeId, string teamText) => Launch(
        ApiPaths.PVP_INVITER_FRIEND,
        ("inviterId", inviterId), ("inviterName", inviterName), ("inviteeId", inviteeId), ("pbm", teamText));

    // No message is shown here, because the lobby has one of its own for a refusal.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else Refuse();
    }
}
