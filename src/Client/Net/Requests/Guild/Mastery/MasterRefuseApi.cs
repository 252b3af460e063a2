namespace Yorunami.Client;

/// <summary>Refuses an applicant of the guild. The reply's update block has the new list of applicants.</summary>
public sealed class MasterRefuseApi : GuildRequest
{
    protected override string[] OwnCodes => [ApiInfoCode.CODE_410];

    public void RefuseApply(int societyId, int applicantId) =>
        LaunchAsPlayer(ApiPaths.GUILD_MASTER_REFUSE, ("societyId", societyId), ("applicantId", applicantId));
}
