/*
 * Expels a member. MemberRequest handles a refusal, which can mean an outdated member list.
 */
namespace Yorunami.Client;

public sealed class MasterExcludeMemberApi : MemberRequest
{
    public void ExcludeMember(int society, int memberId) =>
        LaunchAsPlayer(ApiPaths.GUILD_MASTER_EXCLUDE_MEMBER, ("societyId", society), ("applyedId", memberId));
}
