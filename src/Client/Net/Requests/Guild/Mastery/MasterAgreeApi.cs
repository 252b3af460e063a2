namespace Yorunami.Client;

/// <summary>Takes an applicant in. The list of applicants changes through the reply's update block.</summary>
public sealed class MasterAgreeApi : GuildRequest
{
    protected override string[] OwnCodes => [ApiInfoCode.CODE_405, ApiInfoCode.CODE_410];

    public void AgreeApply(int societyId, int applicantId) => Launch(
        ApiPaths.GUILD_MASTER_AGREE, ("masterPlayerId", CachedPlayerId), ("societyId", societyId), ("playerId", applicantId));
}
