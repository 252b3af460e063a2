namespace Yorunami.Client;

/// <summary>Receives what one like has left.</summary>
public sealed class PresentGetItemApi : BoxRequest
{
    public void Request(int msgId) => Launch(ApiPaths.BOX_PRESENT_ITEM, Me, ("msgId", msgId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (!responseModel.API_INFO.ContainsKey("deleteMsgId")) return;
        var id = responseModel.API_INFO.Int("deleteMsgId");
        Store.DelPresentMailData(id);
        EngineEventManager.Post(EngineEventType.BOX_DELETE_PRESENT_DATA, id);
    }
}
