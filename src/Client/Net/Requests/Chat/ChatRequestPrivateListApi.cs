namespace Yorunami.Client;

/// <summary>Fetches the private history, which comes newest first.</summary>
public sealed class ChatRequestPrivateListApi : ServiceAPI
{
    public void Request() => Launch(ApiPaths.CHAT_PRIVATE_LIST, ("playerId", DataManage.Player.playerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var store = DataManage.GetInstance().chatData;
        var list = responseModel.API_INFO.Object("chatPrivateMessages") ?? throw new FormatException("The history is missing");
        List<ChatItemInfo> history = [.. list.Objects("resultList").Select(record => new ChatItemInfo(record))];

        // The history also holds what has come live since the login.
        history.FindAll(line => !store.ChatNormalList.Exists(known => PrivateChatLog.AreSame(known, line)))
            .ForEach(store.addNormalChatToFront);
        store.privateMsgNum = PrivateChatLog.UnseenAmong(history);
        ChatControl.instance?.Refresh();
        store.isRequestPrivateList = true;
    }
}
