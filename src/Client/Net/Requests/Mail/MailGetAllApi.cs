namespace Yorunami.Client;

/// <summary>Receives one mail of a series: it shows no wait panel and stays for the next.</summary>
[Unused("MailGetAllNewApi receives all mails at once")]
public sealed class MailGetAllApi : BoxRequest
{
    public void Request(int msgId, int msgType)
    {
        (needLoadingView, isAutoKill) = (false, false);
        LaunchForMail(msgId, msgType);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        RemoveNamedMail(responseModel.API_INFO, EngineEventType.BOX_DELETE_MAIL_DATA_ALL);
}
