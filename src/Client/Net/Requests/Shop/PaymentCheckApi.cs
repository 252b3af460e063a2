namespace Yorunami.Client;

/// <summary>Has a receipt of the store verified and credited.</summary>
public sealed class PaymentCheckApi : ServiceAPI
{
    private const int Ios = 1, Android = 2;

    public void SendAndroidProductInfo(string signature, string signedData) => Launch(
        ApiPaths.SEND_ANDROID_PRODUCT_INFO,
        Me, ("platform", Android), ("signature", signature), ("signedData", signedData));

    public void SendIOSProductInfo(string payload) =>
        Launch(ApiPaths.SEND_IOS_PRODUCT_INFO, Me, ("platform", Ios), ("receipt", payload));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        var code = responseModel.code;
        if (code is ApiInfoCode.CODE_991 or ApiInfoCode.CODE_992) RefuseWith(LanguageManager.Get("shopBuyFailed"));
        else if (code != ApiInfoCode.CODE_993) base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        EngineEventManager.Post(EngineEventType.SHOP_NORMAL_COINBUY_BUYFINISH_EVENT);
        MessageBoxManage.Tell("shopBuySccuess");
    }
}
