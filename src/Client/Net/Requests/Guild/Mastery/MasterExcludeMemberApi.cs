namespace Yorunami.Client;

/// <summary>Sends a member away.</summary>
public sealed class MasterExcludeMemberApi : GuildRequest
{
    protected override string[] OwnCodes => [ApiInfoCode.CODE_410];

    public void ExcludeMember(int society, int memberId) =>
        LaunchAsPlayer(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, ("societyId", society), ("applyedId", memberId));

    protected override void Refuse()
    {
        if (!IsToldInOwnWords) EngineEventManager.Post(EngineEventType.GUILE_FAIL);
        base.Refuse();
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.GUILD_MASTER_EXCLUDE_MEMBER_CALLBACK);
}
