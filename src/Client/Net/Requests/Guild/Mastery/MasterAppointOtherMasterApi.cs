namespace Yorunami.Client;

/// <summary>Hands the guild over to a member.</summary>
public sealed class MasterAppointOtherMasterApi : MemberRequest
{
    public void AppointOtherMaster(int society, int memberId) =>
        LaunchAsPlayer(ApiPaths.GUILD_APPOINT_OTHER_MASTER, ("societyId", society), ("appointedId", memberId));

    // With the unit, or the new master would be shown with that of the old one.
    protected override void SuccessCallBack(ResponseModel responseModel) => KeepMaster(responseModel.API_INFO);
}
