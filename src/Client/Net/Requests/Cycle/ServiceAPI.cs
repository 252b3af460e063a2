using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A request that expects a reply. The reply is taken in even when whoever asked is gone by then, so
/// <see cref="SuccessCallBack"/> must survive closed screens.
/// </summary>
public abstract partial class ServiceAPI : NoReturnSendServiceAPI
{
    /// <summary>The source of an exception from the handling of a reply: the connection is not to blame.</summary>
    public const string HandlingFailure = "game001";

    /// <summary>For the requests that the title can make: until the login, the account code must say who is asking.</summary>
    protected static (string, JsonNode?) ProofBeforeLogin =>
        ("verificationCode", DataManage.GetInstance().playerData is { playerId: >= 1 } ? null : CachedAccountCode);

    /// <summary>Puts the account aside, so that the next start registers a new player.</summary>
    protected static void RestartAppToRegist()
    {
        Cookies.GetInstance().DeletePlayer();
        GameInitialization.Restart();
    }

    internal override bool AsksTheSameAs(NoReturnSendServiceAPI other) => other is ServiceAPI question
        && reuqest.Path == question.reuqest.Path && JsonNode.DeepEquals(reuqest.Parameters, question.reuqest.Parameters);

    protected override void SendAPIRequest() => Transmit(FilterSuccessCallBack);

    /// <summary>
    /// Override it for the codes that a request treats itself, and pass the others on. Whatever it does ends in
    /// <see cref="Grant"/> or <see cref="Refuse"/>.
    /// </summary>
    protected virtual void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS)
            Grant(responseModel);
        else if (responseModel.code == ApiInfoCode.CODE_099)
            GameInitialization.End("gaishebeishangdezhanghaoyiyinji", RestartAppToRegist);
        else
            RequestBoxes.ShowCode(responseModel.code, Refuse);
    }

    /// <summary>Takes what the reply brings beyond its update block, which has been read by now.</summary>
    protected virtual void SuccessCallBack(ResponseModel responseModel) { }

    private static void ErrorCodeDispenser(QVMResponse response)
    {
        var box = MessageBoxData.Unavoidable(response.Exp ?? "", ErrorPopupCallback);
        box.title = response.Code;
        box.isError = true;
        box.Show();
    }

    private static void ReadSystemInfo(JsonObject systemInfo)
    {
        if (systemInfo.Object("sysParameter") is not { } parameters) return;
        var (store, data) = (DataManage.GetInstance(), new SystemInfoData());
        try
        {
            data.ReadData(parameters);
            store.systemInfoData = data;
        }
        catch (Exception error) when (ReplyReading.IsMalformed(error) && store.systemInfoData is not null)
        {
            Log.Err($"kept the earlier system parameters: {error.Message}");
        }
    }

    private static void UpdateAPIInfo(JsonObject updateInfo) => UpdateInfoManager.GetInstance().ReadData(updateInfo);

    private void FilterSuccessCallBack(ReadFuture asyncResult)
    {
        Finish();
        try
        {
            Handle(asyncResult.Message);
        }
        catch (Exception error)
        {
            error.Source = HandlingFailure;

            // What was granted stands, even if the asker fails at its next step.
            if (!isGranted && ReplyReading.IsMalformed(error)) EndUnread();
            throw;
        }
        finally
        {
            // The follow-up that would have taken the wait panel over does not come.
            if (isMerge && Code != ApiInfoCode.SUCCESS) HideWaitPanel();
            Run(ref Over);
        }
    }

    // What can't be read says nothing, and whoever asked goes on as after a refusal.
    private void EndUnread()
    {
        Code = null;
        RequestBoxes.ShowCode(ApiInfoCode.ServerFailure, Refuse);
    }

    private void Handle(QVMResponse response)
    {
        if (response.Code is not (ApiInfoCode.SUCCESS or ApiInfoCode.CODE_098))
        {
            ErrorCodeDispenser(response);
            return;
        }

        GlobalManager.GetInstance().SynchronousTime(response.ServerTime);
        var model = new ResponseModel(response.Model);
        Code = model.code;
        Answered?.Invoke(model);

        // Never the reply's text: it may hold the account code or a password.
        Log.Warning("返回消息:" + reuqest.Path, model.code, "response.ServerTime:" + response.ServerTime);
        ReadSystemInfo(model.SYSTEM_INFO);
        UpdateAPIInfo(model.UPDATE_INFO);
        APIInfoCodeCheck(model);
    }
}
