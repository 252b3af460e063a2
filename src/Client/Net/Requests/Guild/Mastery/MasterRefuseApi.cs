/*
 * Turns down an application to the guild, with guild wording if the guild is being disbanded.
 */
namespace Yorunami.Client;

public sealed class MasterRefuseApi : GuildRequest
{
    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_410];

    public void RefuseApply(int societyId, int applicantId) =>
        LaunchAsPlayer(ApiPaths.GUILD_MASTER_REFUSE, ("societyId", societyId), ("applicantId", applicantId));
}
