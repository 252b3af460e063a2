/*
 * Sends the other player's id and, on success, shows a message and then posts an event. If the
 * application is already gone, Outdated makes the base class fetch the lists again.
 */
namespace Yorunami.Client;

/// <summary>Withdraws a friend request that the player has sent.</summary>
public sealed class FriendDeleteMyApplyApi : FriendRequest
{
    protected override (string, string)? Outdated =>
        (ApiInfoCode.NoFriendApplication, EngineEventType.FRIEND_MY_APPLY_LIST_UPDATE);

    public void Request(int respondentId) => LaunchAsPlayer(ApiPaths.FRIEND_DELETE_MY_APPLY, ("respondentId", respondentId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        Tell(LanguageManager.Get("haoyoushenqingyiquxiao"));
        EngineEventManager.Post(EngineEventType.FRIEND_DELETE_MY_APPLY);
    }
}
