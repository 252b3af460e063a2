namespace Yorunami.Client;

/// <summary>Expels a member from the guild.</summary>
public sealed class MasterExcludeMemberApi : MemberRequest
{
    public void ExcludeMember(int society, int memberId) =>
        LaunchAsPlayer(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, ("societyId", society), ("applyedId", memberId));
}
