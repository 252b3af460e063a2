namespace Yorunami.Client;

/// <summary>Receives several mails at once, except those for whose contents the player has no room.</summary>
public sealed class MailGetAllNewApi : BoxRequest
{
    private static PresentBoxManager Box => PresentBoxManager.GetInstance();

    /// <param name="msgIds_p">The ids of mails in the list <see cref="MailData.PlayerList"/>, joined by commas.</param>
    /// <param name="msgIds_s">The ids of mails in the list <see cref="MailData.SystemList"/>, joined by commas.</param>
    public void Request(string msgIds_p, string msgIds_s)
    {
        Box.isLevelUp = false;
        Box.isGetAll = true;
        Launch(ApiPaths.BOX_MAIL_ITEM_ALL, Me, ("playerMsgIds", msgIds_p), ("sysMsgIds", msgIds_s));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        Box.sucPlayerMsgIds = answer.Text("sucPlayerMsgIds", "");
        Box.failPlayerMsgIds = answer.Text("failPlayerMsgIds", "");
        Box.sucSysMsgIds = answer.Text("sucSysMsgIds", "");
        Box.failSysMsgIds = answer.Text("failSysMsgIds", "");
        Box.InitGetListData();
        EngineEventManager.Post(EngineEventType.BOX_UPDATE_MSG_NUM);
    }

    protected override void Refuse()
    {
        Box.isGetAll = false;
        base.Refuse();
    }
}
