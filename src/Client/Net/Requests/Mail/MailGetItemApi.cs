namespace Yorunami.Client;

/// <summary>What the mail contains comes in the reply's update block.</summary>
public sealed class MailGetItemApi : BoxRequest
{
    /// <param name="msgType"><see cref="MailData.SystemList"/> or <see cref="MailData.PlayerList"/>.</param>
    public void Request(int msgId, int msgType)
    {
        PresentBoxManager.GetInstance().isLevelUp = false;
        Launch(ApiPaths.BOX_MAIL_ITEM, Me, ("msgId", msgId), ("msgType", msgType));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        if (answer.ContainsKey("deleteMsgId")) Store.DelMailData(answer.Int("deleteMsgId"), answer.Int("deleteMsgType"));
        else Log.Err("MailGetItemApi  ==> no find deleteMsgId!");
    }
}
