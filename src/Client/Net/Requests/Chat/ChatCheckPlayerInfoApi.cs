namespace Yorunami.Client;

/// <summary>Fetches another player's profile for the chat window.</summary>
public sealed class ChatCheckPlayerInfoApi : ServiceAPI
{
    public void Request(int playerId) => Launch(ApiPaths.CHAT_CHECK_PLAYER, ("playerId", playerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (ChatManager.isChatPanelOpened) ChatControl.showPlayerInfoPopup(new ChatPlayerInfo(responseModel));
    }
}
