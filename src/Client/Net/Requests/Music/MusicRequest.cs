namespace Yorunami.Client;

/// <summary>A request of the radio. Its lists arrive in the reply's update block.</summary>
public abstract class MusicRequest : ServiceAPI
{
    public delegate void CallBack(bool isSuccess);

    /// <summary>Also hears of a refusal.</summary>
    public CallBack? callBack { get; set; }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        base.APIInfoCodeCheck(responseModel);
        callBack?.Invoke(responseModel.code == ApiInfoCode.SUCCESS);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) { }
}
