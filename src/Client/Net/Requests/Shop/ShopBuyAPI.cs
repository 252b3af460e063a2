namespace Yorunami.Client;

/// <summary>Buys an entry of the shop with the game's own currencies.</summary>
public sealed class ShopBuyAPI : ServiceAPI
{
    public delegate void DelegateCallBackFun();

    public DelegateCallBackFun? DelegateCallBack { get; set; }

    public void requestFunction(int shopId) => Launch(ApiPaths.SHOP_BUYING, Me, ("shopId", shopId));

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code is ApiInfoCode.SUCCESS or ApiInfoCode.CODE_954)
            base.APIInfoCodeCheck(responseModel);
        else
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("shopBuyFailed"), null, "OK");
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => DelegateCallBack?.Invoke();
}
