namespace Yorunami.Client;

/// <summary>Fetches another player's profile for the chat window, or for a popup that shows a part of it already.</summary>
public sealed class ChatCheckPlayerInfoApi : ServiceAPI
{
    private Action<ChatPlayerInfo>? onProfile;

    public void Request(int playerId) => Launch(ApiPaths.CHAT_CHECK_PLAYER, ("playerId", playerId));

    /// <summary>The player need not wait for it.</summary>
    public void RequestQuietly(int playerId, Action<ChatPlayerInfo> callBack)
    {
        (onProfile, needLoadingView) = (callBack, false);
        Request(playerId);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var profile = new ChatPlayerInfo(responseModel);
        if (onProfile is not null) onProfile(profile);
        else if (ChatManager.isChatPanelOpened) ChatControl.showPlayerInfoPopup(profile);
    }
}
