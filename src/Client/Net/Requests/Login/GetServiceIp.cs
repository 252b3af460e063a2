/*
 * Asks the server behind GetServiceIpRemoter for a host and port, and writes them into the shared
 * ServiceConfigUtil.mainServiceItem. A refusal restarts the game.
 */
using System.Globalization;

namespace Yorunami.Client;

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
        var answer = responseModel.API_INFO;
        var main = ServiceConfigUtil.mainServiceItem;
        main.ip = answer.Text("host");
        // The port comes as text, and parsing throws unless it is a whole number from 0 to 65535.
        main.port = ushort.Parse(answer.Text("port"), CultureInfo.InvariantCulture);
        Log.Warning("IP::::::::" + main.ip);
    }

    // Without the address the game can't start.
    protected override void Refuse() => GameInitialization.Restart();
}
