namespace Yorunami.Client;

/// <summary>Takes an applicant in.</summary>
public sealed class MasterAgreeApi : GuildRequest
{
    public Action? callback { get; set; }

    protected override string[] OwnCodes => [ApiInfoCode.CODE_405, ApiInfoCode.CODE_410];

    public void AgreeApply(int societyId, int applicantId) => Launch(
        ApiPaths.GUILD_MASTER_AGREE, ("masterPlayerId", CachedPlayerId), ("societyId", societyId), ("playerId", applicantId));

    protected override void SuccessCallBack(ResponseModel responseModel) => callback?.Invoke();
}
