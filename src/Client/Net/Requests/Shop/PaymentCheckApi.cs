namespace Yorunami.Client;

/// <summary>Has a receipt of the store verified and credited. Its sender arms it.</summary>
public sealed class PaymentCheckApi : ServiceAPI
{
    private const int Ios = 1, Android = 2;

    /// <summary>Gets the reply's code, whichever it is.</summary>
    public Action<string>? callBack { get; set; }

    public void SendAndroidProductInfo(string signature, string signedData) => Fill(
        ApiPaths.SEND_ANDROID_PRODUCT_INFO,
        Me, ("platform", Android), ("signature", signature), ("signedData", signedData));

    public void SendIOSProductInfo(string payload) =>
        Fill(ApiPaths.SEND_IOS_PRODUCT_INFO, Me, ("platform", Ios), ("receipt", payload));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        var code = responseModel.code;
        if (code is ApiInfoCode.CODE_991 or ApiInfoCode.CODE_992) MessageBoxManage.Tell("shopBuyFailed");
        else if (code != ApiInfoCode.CODE_993) base.APIInfoCodeCheck(responseModel);
        if (code != ApiInfoCode.SUCCESS) callBack?.Invoke(code);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        EngineEventManager.Post(EngineEventType.SHOP_NORMAL_COINBUY_BUYFINISH_EVENT);
        callBack?.Invoke(ApiInfoCode.SUCCESS);
        MessageBoxManage.Tell("shopBuySccuess");
    }
}
