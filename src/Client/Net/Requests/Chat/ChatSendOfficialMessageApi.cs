/*
 * Sends the player's text without a wait panel, then gives the reply to the same chat data update
 * that ChatRequestOfficialListApi uses.
 */
namespace Yorunami.Client;

/// <summary>The reply brings all messages of official accounts.</summary>
public sealed class ChatSendOfficialMessageApi : ServiceAPI
{
    public void Request(string str)
    {
        needLoadingView = false;
        Launch(ApiPaths.CHAT_SEND_OFFOICIAL_MESSAGE, ("playerId", DataManage.Player.playerId), ("content", str));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        DataManage.GetInstance().chatData.updateSystemNotification(responseModel.API_INFO);
}
