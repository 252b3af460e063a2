namespace Yorunami.Client;

/// <summary>Receives the named player and system mails, as far as there is room.</summary>
public sealed class MailGetAllNewApi : BoxRequest
{
    private static PresentBoxManager Box => PresentBoxManager.GetInstance();

    public void Request(string msgIds_p, string msgIds_s)
    {
        (Box.isLevelUp, Box.isGetAll) = (false, true);
        Launch(ApiPaths.BOX_MAIL_ITEM_ALL, Me, ("playerMsgIds", msgIds_p), ("sysMsgIds", msgIds_s));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        (Box.sucPlayerMsgIds, Box.failPlayerMsgIds) = (answer.Text("sucPlayerMsgIds", ""), answer.Text("failPlayerMsgIds", ""));
        (Box.sucSysMsgIds, Box.failSysMsgIds) = (answer.Text("sucSysMsgIds", ""), answer.Text("failSysMsgIds", ""));
        Box.InitGetListData();
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }

    protected override void Refuse()
    {
        Box.isGetAll = false;
        base.Refuse();
    }
}
