namespace Yorunami.Client;

/// <summary>Receives the present that the player has got through one like.</summary>
public sealed class PresentGetItemApi : BoxRequest
{
    public void Request(int msgId) => Launch(ApiPaths.BOX_PRESENT_ITEM, Me, ("msgId", msgId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (responseModel.API_INFO.ContainsKey("deleteMsgId"))
            Store.DelPresentMailData(responseModel.API_INFO.Int("deleteMsgId"));
    }
}
