namespace Yorunami.Client;

public sealed class ChatCheckPlayerInfoApi : ServiceAPI
{
    public ChatPlayerInfo Profile { get; private set; } = null!;

    public void Request(int playerId) => Launch(ApiPaths.CHAT_CHECK_PLAYER, ("playerId", playerId));

    /// <summary>Asks without a wait panel. This is for a popup that shows a part of the profile already.</summary>
    public void RequestQuietly(int playerId)
    {
        needLoadingView = false;
        Request(playerId);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => Profile = new ChatPlayerInfo(responseModel);
}
