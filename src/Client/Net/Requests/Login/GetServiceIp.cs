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

    // Start-up waits for this answer: whatever is wrong with it has to end in the box that starts over.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else ConnectService.ReportNetworkError($"The service address was refused with {responseModel.code}");
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var host = responseModel.API_INFO.Text("host", "");
        if (host == "" || !ushort.TryParse(responseModel.API_INFO.Text("port", ""), CultureInfo.InvariantCulture, out var port))
        {
            ConnectService.ReportNetworkError("The service address lacks its host or port");
            return;
        }

        ServiceConfigUtil.mainServiceItem.ip = host;
        ServiceConfigUtil.mainServiceItem.port = port;
        Log.Warning("IP::::::::" + host);
        EngineEventManager.Post(EngineEventType.GET_SERVICE_IP_EVENT);
    }
}
