/*
 * Loads the private chat history into the chat data. A reply without chatPrivateMessages throws
 * before anything is stored, so isRequestPrivateList is set only once the history has been added.
 */
namespace Yorunami.Client;

public sealed class ChatRequestPrivateListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.CHAT_PRIVATE_LIST, ("playerId", DataManage.Player.playerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var store = DataManage.GetInstance().chatData;
        var list = responseModel.API_INFO.Object("chatPrivateMessages") ?? throw new FormatException("The history is missing");
        store.AddHistory([.. list.Objects("resultList").Select(record => new ChatItemInfo(record))]);
        store.isRequestPrivateList = true;
    }
}
