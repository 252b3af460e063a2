/*
 * Creates the features with what they need, then lets each enter its paths into one route table. A
 * new feature has to be in the list here, or its paths aren't added.
 */
namespace Yorunami.Server;

/// <summary>What the server can do. Every other path is answered with <see cref="ApiInfoCode.NotOffered"/>.</summary>
internal static class Features
{
    public static Routes RoutesFor(ServerSettings settings, PlayerStore players, Sessions sessions)
    {
        var tables = new GameTables(settings.ContentFolder);
        // With a seed, quests draw from a generator that repeats its sequence after each start;
        // without one, they draw from the shared generator.
        IFeature[] features =
        [
            new StartUpRequests(settings.Service.Production.Main),
            new RegistrationRequests(players, sessions, tables),
            new LoginRequests(players),
            new HandoverRequests(players, sessions),
            new SnsRequests(players),
            new TutorialRequests(),
            new DungeonListRequests(tables),
            new ShopRequests(tables),
            new QuestRequests(tables, new Economy(tables, players), settings.Seed is { } seed ? new Random(seed) : Random.Shared),
        ];

        var routes = new Routes();
        foreach (var feature in features)
        {
            feature.AddRoutes(routes);
        }

        return routes;
    }
}
