namespace Yorunami.Client;

public sealed class PVPShopBuyItemApi : ServiceAPI
{
    public void Request(int shopId) => Launch(ApiPaths.PVP_SHOP_BUY_ITEM, Me, ("shopId", shopId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // Despite its name, this event also follows a refusal. The screens only show the present numbers again.
        EngineEventManager.Post(EngineEventType.SHOP_PVPSHOP_BUY_COMPLETE_EVENT);
        base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => MessageBoxManage.Tell("jiaoyiwanchenle");
}
