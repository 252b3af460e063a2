/*
 * Turns down a friend request that the player has received. If it is already gone, the player is
 * told so, and the lists are fetched again.
 */
namespace Yorunami.Client;

public sealed class FriendRefuseFriendApi : FriendRequest
{
    protected override (string, string)? Outdated =>
        (ApiInfoCode.NoFriendApplication, EngineEventType.FRIEND_RECEIVED_APPLY_LIST_UPDATE);

    public void Request(int applicantId) => LaunchAsPlayer(ApiPaths.FRIEND_DELETE_RECEIVED_APPLY, ("applicantId", applicantId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Tell(LanguageManager.Get("haoyoushenqingyijujue"));
        EngineEventManager.Post(EngineEventType.FRIEND_REFUSE_FRIEND);
    }
}
