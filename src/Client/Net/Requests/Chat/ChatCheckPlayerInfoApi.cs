namespace Yorunami.Client;

/// <summary>Fetches another player's profile for the chat window, or for a popup that shows a part of it already.</summary>
public sealed class ChatCheckPlayerInfoApi : ServiceAPI
{
    public ChatPlayerInfo Profile { get; private set; } = null!;

    public void Request(int playerId) => Launch(ApiPaths.CHAT_CHECK_PLAYER, ("playerId", playerId));

    /// <summary>The player need not wait for it.</summary>
    public void RequestQuietly(int playerId)
    {
        needLoadingView = false;
        Request(playerId);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => Profile = new ChatPlayerInfo(responseModel);
}
