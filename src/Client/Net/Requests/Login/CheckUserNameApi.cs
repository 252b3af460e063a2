namespace Yorunami.Client;

public sealed class CheckUserNameApi : ServiceAPI
{
    public Action? CallBackFun { get; set; }

    /// <summary>Runs after any failure code.</summary>
    public Action? FieldCallBack { get; set; }

    public void Request(string name)
    {
        checkNewDay = false;
        Launch(ApiPaths.PLAYER_CHECK_USER_NAME, ("name", name));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        base.APIInfoCodeCheck(responseModel);
        if (responseModel.code != ApiInfoCode.SUCCESS) FieldCallBack?.Invoke();
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => CallBackFun?.Invoke();
}
