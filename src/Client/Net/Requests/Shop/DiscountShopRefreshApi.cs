namespace Yorunami.Client;

/// <summary>Asks for the time sale's next line-up, which is due. Its sender arms it.</summary>
public sealed class DiscountShopRefreshApi : ServiceAPI
{
    public delegate void DelegateCallBackFun();

    public DelegateCallBackFun? DelegateCallBack { get; set; }

    public void Request() => Fill(ApiPaths.DISCOUNT_REFRESH_NATURALLY, Me);

    protected override void SuccessCallBack(ResponseModel responseModel) => DelegateCallBack?.Invoke();
}
