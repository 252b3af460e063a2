/*
 * Passes the whole reply to the chat data, which updates its notifications from it. The caller
 * chooses with showLoading whether a wait panel appears meanwhile.
 */
namespace Yorunami.Client;

/// <summary>Fetches the notices and the messages of official accounts.</summary>
public sealed class ChatRequestOfficialListApi : ServiceAPI
{
    public void Request(bool showLoading)
    {
        needLoadingView = showLoading;
        Launch(ApiPaths.CHAT_OFFICIAL_LIST, ("playerId", DataManage.Player.playerId));
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        DataManage.GetInstance().chatData.updateSystemNotification(responseModel.API_INFO);
}
