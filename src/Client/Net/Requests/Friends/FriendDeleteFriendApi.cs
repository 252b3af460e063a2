namespace Yorunami.Client;

public sealed class FriendDeleteFriendApi : FriendRequest
{
    private Action? callback;

    public void Request(int friendId, Action? callback = null)
    {
        this.callback = callback;
        LaunchAsPlayer(ApiPaths.FRIEND_DELETE_FRIEND, ("friendId", friendId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        EngineEventManager.Post(EngineEventType.FRIEND_DELETE_FRIEND);
        callback?.Invoke();
    }
}
