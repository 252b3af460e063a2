namespace Yorunami.Client;

public sealed class MasterAppointOtherMasterApi : MemberRequest
{
    public void AppointOtherMaster(int society, int memberId) =>
        LaunchAsPlayer(ApiPaths.GUILD_APPOINT_OTHER_MASTER, ("societyId", society), ("appointedId", memberId));

    // This also stores the new master's main unit. Otherwise they would be shown with that of the old master.
    protected override void SuccessCallBack(ResponseModel responseModel) => KeepMaster(responseModel.API_INFO);
}
