namespace Yorunami.Client;

/// <summary>Fetches friends and applications anew, and what official accounts answer in the chat.</summary>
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
