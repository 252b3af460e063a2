namespace Yorunami.Server;

/// <summary>
/// Follows paid fights from their price to their result. A player has one fight at a time, which client and server know by its
/// number. A fight costs something only if the client reports how it has ended: won, lost or given up. Without a report, the
/// fight is called off and its whole price comes back: when the next fight starts, or when the player logs in without naming
/// the fight.
/// </summary>
internal sealed class Fights(Features features, Greetings greetings) : Feature
{
    /// <summary>
    /// Whether a request names a fight. A result names the fight that it is for. A login and the start of a fight name earlier
    /// fights whose results are still to come.
    /// </summary>
    public static bool IsNamedBy(Call call, string fight) => call.Has("fight") && call.Text("fight").Split(',').Contains(fight);

    /// <summary>The player's open fight, if the request names it. Otherwise the request is refused.</summary>
    public static T RequireOpen<T>(Call call) where T : class
    {
        var fight = IsLatestNamedBy(call) ? call.Player.Find<T>() : null;
        return fight ?? throw new Refusal(ApiInfoCode.NoBattle);
    }

    public static T End<T>(Call call) where T : class
    {
        var fight = RequireOpen<T>(call);
        call.Player.Set<T>(null);
        return fight;
    }

    /// <summary>
    /// Begins a new fight, and calls off one that is still open. The caller takes the new fight's price only afterwards, so that
    /// the player can pay with what the old fight gives back.
    /// </summary>
    /// <exception cref="Refusal">The open fight has been decided, and the client still has to report its result.</exception>
    public void Begin(Call call)
    {
        // Only calling it off shows whether a fight was open. If its result is still to come, the refusal undoes this.
        var wasOpen = CallOff(call.Player);
        if (wasOpen && IsLatestNamedBy(call)) throw new Refusal(ApiInfoCode.ResultMissing);

        var fights = call.Player.State<PaidFights>();
        fights.Latest = RisingNumber.After(fights.Latest, call.Now);
        call.Answer["fight"] = $"{fights.Latest}";
    }

    /// <summary>Lets the player read on the home screen how a fight has ended.</summary>
    public void Tell(Player player, EndedFight fight)
    {
        player.Set(fight);
        greetings.Announce(player, Greeting.LastFight);
    }

    public override void AddSections(Sections sections) => sections.Add("lastFight", WriteLastFight).WhenChanged<EndedFight>();

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (!call.ResumesGame && !IsLatestNamedBy(call)) CallOff(call.Player);
    }

    private static JsonObject? WriteLastFight(Player player)
    {
        var isUnread = Greetings.DueSince(player, Greeting.LastFight) is not null;
        return isUnread ? player.Find<EndedFight>()?.ToJson() : null;
    }

    private static bool IsLatestNamedBy(Call call) => IsNamedBy(call, $"{call.Player.Find<PaidFights>()?.Latest}");

    private bool CallOff(Player player)
    {
        List<EndedFight> ended = [];
        foreach (var keeper in features.With<IFightKeeper>())
        {
            if (keeper.CallOff(player) is { } fight) ended.Add(fight);
        }

        // In the tutorial, the client simply begins the fight again.
        if (player.State<TutorialProgress>().EndTime != 0) ended.ForEach(fight => Tell(player, fight));
        return ended.Count > 0;
    }
}
