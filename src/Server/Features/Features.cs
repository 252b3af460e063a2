namespace Yorunami.Server;

/// <summary>What the server can do. Every other path is answered with <see cref="ApiInfoCode.NotOffered"/>.</summary>
internal static class Features
{
    public static Routes RoutesFor(ServerSettings settings, PlayerStore players, Sessions sessions)
    {
        IFeature[] features =
        [
            new StartUpRequests(settings.Service.Production.Main),
            new RegistrationRequests(players),
            new LoginRequests(players),
            new HandoverRequests(players, sessions),
            new SnsRequests(players),
            new TutorialRequests(),
        ];

        var routes = new Routes();
        foreach (var feature in features)
        {
            feature.AddRoutes(routes);
        }

        return routes;
    }
}
