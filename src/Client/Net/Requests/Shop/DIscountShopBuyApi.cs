namespace Yorunami.Client;

/// <summary>Buys an offer of the time sale. Its sender arms it.</summary>
public sealed class DIscountShopBuyApi : ServiceAPI
{
    public delegate void DelegateCallBackFun();

    public DelegateCallBackFun? DelegateCallBack { get; set; }

    public void Request(int discountId) => Fill(ApiPaths.DISCOUNT_SHOP_BUY, Me, ("discountId", discountId));

    protected override void SuccessCallBack(ResponseModel responseModel) => DelegateCallBack?.Invoke();
}
