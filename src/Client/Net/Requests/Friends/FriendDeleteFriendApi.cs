/*
 * Ends a friendship and posts an event on success, without a message to the player.
 */
namespace Yorunami.Client;

public sealed class FriendDeleteFriendApi : FriendRequest
{
    public void Request(int friendId) => LaunchAsPlayer(ApiPaths.FRIEND_DELETE_FRIEND, ("friendId", friendId));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.FRIEND_DELETE_FRIEND);
}
