namespace Yorunami.Server;

internal sealed class StartUpRequests(ServiceItem main) : IFeature
{
    public void AddRoutes(Routes routes)
    {
        routes.AddOpen(ApiPaths.GET_SERVICE_IP, TellMainAddress);
        routes.AddOpen(ApiPaths.CHECK_SERVICE, _ => { });
    }

    private void TellMainAddress(Call call)
    {
        call.Answer["host"] = main.ip;
        call.Answer["port"] = $"{main.port}";
    }
}
