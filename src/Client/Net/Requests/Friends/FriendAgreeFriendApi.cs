/*
 * Accepts a friend request that another player has sent. If it no longer exists, the base class
 * fetches the lists again instead of handling the refusal as usual.
 */
namespace Yorunami.Client;

public sealed class FriendAgreeFriendApi : FriendRequest
{
    protected override (string, string)? Outdated =>
        (ApiInfoCode.NothingToAccept, EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE);

    public void Request(int applicantId) => LaunchAsPlayer(ApiPaths.FRIEND_AGREE_APPLY, ("applicantId", applicantId));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        Tell(LanguageManager.Get("jieshoulehaoyoushenqing"));
}
