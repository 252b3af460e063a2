namespace Yorunami.Client;

/// <summary>Asks for the three lists of the present box; they come in the update block.</summary>
public sealed class MailRefreshDataApi : ServiceAPI
{
    public Action? CallBack { get; set; }

    /// <summary>Runs after a refusal, when the store still has the lists as they were.</summary>
    public Action? Refused { get; set; }

    public void Request() => Launch(ApiPaths.BOX_REFRESH_LIST, Me);

    protected override void SuccessCallBack(ResponseModel responseModel) => CallBack?.Invoke();

    protected override void AfterRefusal() => Refused?.Invoke();
}
