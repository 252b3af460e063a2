namespace Yorunami.Client;

/// <summary>
/// Fetches the player's friends and friend requests, and the automatic answers of official accounts in the chat.
/// </summary>
public sealed class FriendListApi : FriendRequest
{
    public void Request()
    {
        needLoadingView = false;
        LaunchAsPlayer(ApiPaths.FRIENDINFO);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.SYSTEM_INFO.Object("artistAutoreplyMessage") is { } replies)
            FriendManager.Instance.artistAutoreplyMessage = replies;
    }
}
