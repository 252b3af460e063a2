namespace Yorunami.Client;

/// <summary>Hands the guild over to a member.</summary>
public sealed class MasterAppointOtherMasterApi : GuildRequest
{
    protected override string[] OwnCodes => [ApiInfoCode.CODE_410];

    public void AppointOtherMaster(int society, int memberId) =>
        LaunchAsPlayer(ApiPaths.GUILD_APPOINT_OTHER_MASTER, ("societyId", society), ("appointedId", memberId));

    protected override void Refuse()
    {
        if (!IsToldInOwnWords) EngineEventManager.Post(EngineEventType.GUILE_FAIL);
        base.Refuse();
    }

    // With the unit, or the new master would be shown with that of the old one.
    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        KeepMaster(responseModel.API_INFO);
        EngineEventManager.Post(EngineEventType.GUILD_MASTER_APPOINT_OTHER_MASTER_CALLBACK, responseModel.code);
    }
}
