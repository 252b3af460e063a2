using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// A request that expects a reply. The reply is read even if the screen that has asked is closed by then, so
/// <see cref="SuccessCallBack"/> can't rely on that screen.
/// </summary>
public abstract partial class ServiceAPI : NoReturnSendServiceAPI
{
    /// <summary>
    /// The <see cref="Exception.Source"/> of an exception that was thrown while a reply was read. By this value the network
    /// controller knows that the exception is no network error.
    /// </summary>
    public const string HandlingFailure = "game001";

    /// <summary>
    /// The parameter with the secret account code. Requests that can be sent before the login need it to prove who the player is;
    /// after the login it has no value.
    /// </summary>
    protected static (string, JsonNode?) ProofBeforeLogin =>
        ("verificationCode", SendingAccount.IsLoggedIn ? null : SendingAccount.SecretCode);

    /// <summary>Removes the account from this device and restarts the game, which then registers a new player.</summary>
    protected static void RestartAppToRegist()
    {
        Cookies.GetInstance().DeletePlayer();
        GameInitialization.Restart();
    }

    internal override bool AsksTheSameAs(NoReturnSendServiceAPI other) => other is ServiceAPI question
        && reuqest.Path == question.reuqest.Path && JsonNode.DeepEquals(reuqest.Parameters, question.reuqest.Parameters);

    protected override void SendAPIRequest() => Transmit(FilterSuccessCallBack);

    /// <summary>
    /// Decides by the reply's code whether the request was granted, and tells the player if it was refused. An override handles
    /// the codes that mean something special for its request, and passes the others on. In the end, either <see cref="Grant"/>
    /// or <see cref="Refuse"/> is called.
    /// </summary>
    protected virtual void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS)
            Grant(responseModel);
        else if (responseModel.code == ApiInfoCode.CODE_099) // The account has moved to another device.
            GameInitialization.End("gaishebeishangdezhanghaoyiyinji", RestartAppToRegist);
        else
            RequestBoxes.ShowCode(responseModel.code, Refuse);
    }

    /// <summary>
    /// Stores what the reply of a granted request has brought. The reply's changes to the player's data were stored before.
    /// </summary>
    protected virtual void SuccessCallBack(ResponseModel responseModel) { }

    // Tells the player of a failure that lies outside of the request, after which the game can only restart.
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
        var store = DataManage.GetInstance();
        var data = new SystemInfoData();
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

    // Called for every reply, also if the request is refused.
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

            // Once the request is granted, the error comes from the asker's own step, and the reply was fine.
            if (!isGranted && ReplyReading.IsMalformed(error)) EndUnread();
            throw;
        }
        finally
        {
            // With isMerge, the wait panel stays up for the request or view that follows. After a failure, none follows.
            if (isMerge && Code != ApiInfoCode.SUCCESS) SentRequests.HideWaitPanel();

            Run(ref WhenEnded);
        }
    }

    // A reply that can't be read is treated as a refusal because of a server failure, even if its code was SUCCESS.
    private void EndUnread()
    {
        Code = null;
        RequestBoxes.ShowCode(ApiInfoCode.ServerFailure, Refuse);
    }

    private void Handle(QVMResponse response)
    {
        // Any other code means that the server has failed. Whether the request is granted is told by the model's code below. 098
        // is no failure: it says that no player belongs to an SNS account, which the login deals with.
        if (response.Code is not (ApiInfoCode.SUCCESS or ApiInfoCode.CODE_098))
        {
            ErrorCodeDispenser(response);
            return;
        }

        GlobalManager.GetInstance().SynchronousTime(response.ServerTime);
        var model = new ResponseModel(response.Model);
        Code = model.code;
        Answered?.Invoke(model);

        // The log must never have the reply's text, which may contain the account code or a password.
        Log.Warning("返回消息:" + reuqest.Path, model.code, "response.ServerTime:" + response.ServerTime);
        ReadSystemInfo(model.SYSTEM_INFO);
        UpdateAPIInfo(model.UPDATE_INFO);
        APIInfoCodeCheck(model);
    }
}
