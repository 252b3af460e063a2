/*
 * Takes an applicant into the guild. LaunchAsPlayer doesn't fit, because playerId is the applicant
 * here and the sender goes as masterPlayerId.
 */
namespace Yorunami.Client;

public sealed class MasterAgreeApi : GuildRequest
{
    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_405, ApiInfoCode.CODE_410];

    public void AgreeApply(int societyId, int applicantId) => Launch(
        ApiPaths.GUILD_MASTER_AGREE,
        ("masterPlayerId", SendingAccount.PlayerId), ("societyId", societyId), ("playerId", applicantId));
}
