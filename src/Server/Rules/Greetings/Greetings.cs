namespace Yorunami.Server;

/// <summary>
/// Remembers which greetings, such as new notices, a player has yet to see on the home screen. A greeting stays due until the
/// client reports that it was seen, even if the connection is lost or client and server start anew.
/// </summary>
internal sealed class Greetings(GameClock clock) : Feature
{
    /// <summary>When a greeting fell due, or null if the player has seen it.</summary>
    public static long? DueSince(Player player, string greeting) =>
        player.State<DueGreetings>().Since.TryGetValue(greeting, out var since) ? since : null;

    public void Announce(Player player, string greeting) => player.State<DueGreetings>().Since[greeting] = clock.Now;

    public override void AddRoutes(Routes routes) => routes.Add(
        ApiPaths.GREETING_SEEN, call => Settle(call.Player, call.Text("greeting"), since: call.Long("since")));

    public override void AddSections(Sections sections) => sections.Add("greetings", Write).WhenChanged<DueGreetings>();

    // The client's report may arrive late, when the next day's greeting is due already. It settles only
    // the greeting that was seen.
    private static void Settle(Player player, string greeting, long since)
    {
        if (DueSince(player, greeting) == since) player.State<DueGreetings>().Since.Remove(greeting);
    }

    private static JsonObject Write(Player player) =>
        new(player.State<DueGreetings>().Since.Select(each => KeyValuePair.Create(each.Key, (JsonNode?)each.Value)));
}
