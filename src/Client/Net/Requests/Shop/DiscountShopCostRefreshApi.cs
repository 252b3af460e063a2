namespace Yorunami.Client;

/// <summary>Pays crystals for a new line-up of the time sale. Its sender arms it.</summary>
public sealed class DiscountShopCostRefreshApi : ServiceAPI
{
    public delegate void DelegateCallBackFun();

    public DelegateCallBackFun? DelegateCallBack { get; set; }

    public void Request() => Fill(ApiPaths.DISCOUNT_REFRESH, Me);

    protected override void SuccessCallBack(ResponseModel responseModel) => DelegateCallBack?.Invoke();
}
