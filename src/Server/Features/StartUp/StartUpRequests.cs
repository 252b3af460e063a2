namespace Yorunami.Server;

internal sealed class StartUpRequests(ServerSettings settings) : Feature
{
    public override void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.GET_SERVICE_IP, TellMainAddress);

        // This only tells that the player has returned to the home screen, which means nothing to the server.
        routes.AddOpen(ApiPaths.CHECK_SERVICE, _ => { });
    }

    private void TellMainAddress(Call call)
    {
        var main = settings.Service.Production.Main;
        call.Answer["host"] = main.ip;
        call.Answer["port"] = $"{main.port}";
    }
}
