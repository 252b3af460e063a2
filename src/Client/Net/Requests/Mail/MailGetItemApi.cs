namespace Yorunami.Client;

/// <summary>Receives one mail; its reward comes in the update block.</summary>
public sealed class MailGetItemApi : BoxRequest
{
    public void Request(int msgId, int msgType)
    {
        PresentBoxManager.GetInstance().isLevelUp = false;
        LaunchForMail(msgId, msgType);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (!RemoveNamedMail(responseModel.API_INFO, EngineEventType.BOX_DELETE_MAIL_DATA))
            Log.Err("MailGetItemApi  ==> no find deleteMsgId!");
        EngineEventManager.Post(EngineEventType.BOX_PLAYER_UPDATE_EVENT);
    }
}
