using System.Globalization;
using System.Text.Json.Nodes;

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
        if (responseModel.code != ApiInfoCode.SUCCESS)
            ConnectService.ReportNetworkError($"The service address was refused with {responseModel.code}");
        else if (!TakeAddress(responseModel.API_INFO))
            ConnectService.ReportNetworkError("The service address lacks its host or port");
        else Grant(responseModel);
    }

    private static bool TakeAddress(JsonObject answer)
    {
        var host = answer.Text("host", "");
        if (host == "" || !ushort.TryParse(answer.Text("port", ""), CultureInfo.InvariantCulture, out var port)) return false;
        (ServiceConfigUtil.mainServiceItem.ip, ServiceConfigUtil.mainServiceItem.port) = (host, port);
        Log.Warning("IP::::::::" + host);
        return true;
    }
}
