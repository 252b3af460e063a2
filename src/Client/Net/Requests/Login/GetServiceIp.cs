using System.Globalization;

namespace Yorunami.Client;

/// <summary>Asks where the main server is.</summary>
public sealed class GetServiceIp : ServiceAPI
{
    public void Request()
    {
        needLoadingView = false;
        Launch(ApiPaths.GET_SERVICE_IP);
    }

    protected override void SetRemoter() => remoter = RemoteManager.GetServiceIpRemoter;

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var (answer, main) = (responseModel.API_INFO, ServiceConfigUtil.mainServiceItem);
        (main.ip, main.port) = (answer.Text("host"), ushort.Parse(answer.Text("port"), CultureInfo.InvariantCulture));
        Log.Warning("IP::::::::" + main.ip);
    }

    // Start-up waits for this answer.
    protected override void Refuse() => GameInitialization.Restart();
}
