namespace Yorunami.Client;

/// <summary>A request to the night stall. Its reply names a gift.</summary>
public abstract class GaybarApi : ServiceAPI
{
    public delegate void DelegateCallBackFun(GaybarData? gift);

    /// <summary>Gets none when the reply names no gift, and nothing at all when the request is refused.</summary>
    public DelegateCallBackFun? DelegateCallBack { get; set; }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var record = responseModel.API_INFO.Object("gaybar");
        if (record is null) Log.Err(responseModel.API_INFO.ToJsonString());
        DelegateCallBack?.Invoke(record?["novraReceive"] is null ? null : new GaybarData(record));
    }
}
