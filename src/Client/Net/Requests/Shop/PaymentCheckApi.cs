namespace Yorunami.Client;

/// <summary>
/// Sends the receipt of a purchase with real money. The server checks it and gives the player what they have bought. The receipts
/// of the practice store have the form of those for Android.
/// </summary>
public sealed class PaymentCheckApi : ServiceAPI
{
    private const int Ios = 1, Android = 2;

    public void SendAndroidProductInfo(string signature, string signedData) =>
        SendOrder(ApiPaths.SEND_ANDROID_PRODUCT_INFO, signature, signedData);

    /// <summary>
    /// Makes the server check an order, but not deliver it yet. The order is delivered when <see cref="SendAndroidProductInfo"/>
    /// sends it again.
    /// </summary>
    public void OrderAhead(string signature, string signedData) => SendOrder(ApiPaths.ORDER_AHEAD, signature, signedData);

    public void SendIOSProductInfo(string payload) =>
        Launch(ApiPaths.SEND_IOS_PRODUCT_INFO, Me, ("platform", Ios), ("receipt", payload));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // A purchase that was delivered before needs no message. Neither Then nor Refused of the asker is called, only Ended.
        if (responseModel.code == ApiInfoCode.CODE_993) return;

        if (responseModel.code == ApiInfoCode.CODE_991) RefuseWith(LanguageManager.Get("shopBuyFailed"));
        else base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        EngineEventManager.Post(EngineEventType.SHOP_NORMAL_COINBUY_BUYFINISH_EVENT);

    private void SendOrder(string path, string signature, string signedData) =>
        Launch(path, Me, ("platform", Android), ("signature", signature), ("signedData", signedData));
}
