namespace Yorunami.Server;

/// <summary>
/// A player has one paid fight at a time, and it goes by its number from its price to its result. It costs something only when
/// the client says how it has ended: won, lost or given up. Any other was torn off, and gives its whole price back: when the
/// next one starts, or when a game begins afresh and has nothing to say of it.
/// </summary>
internal sealed class Fights(Features features, Greetings greetings) : Feature
{
    /// <summary>The client reports it, or has its result still to hand in.</summary>
    public static bool IsNamedBy(Call call, string fight) => call.Has("fight") && call.Text("fight").Split(',').Contains(fight);

    /// <summary>The open fight, if it is the one that the client names.</summary>
    /// <exception cref="Refusal">That one is over.</exception>
    public static T Named<T>(Call call) where T : class =>
        IsLatestNamedBy(call) && call.Player.Find<T>() is { } fight ? fight : throw new Refusal(ApiInfoCode.NoBattle);

    /// <summary>The same for its result, with which it is over.</summary>
    /// <inheritdoc cref="Named"/>
    public static T End<T>(Call call) where T : class
    {
        var fight = Named<T>(call);
        call.Player.Set<T>(null);
        return fight;
    }

    /// <summary>Before the new one is paid for, perhaps with what comes back.</summary>
    /// <exception cref="Refusal">The last one has been decided, and its result couldn't be taken yet.</exception>
    public void Begin(Call call)
    {
        var wasOpen = CallOff(call.Player);
        Refusal.Unless(!wasOpen || !IsLatestNamedBy(call), ApiInfoCode.ResultMissing);
        var fights = call.Player.State<PaidFights>();

        // Counted from 1, it could be that of a fight in a store that was lost, whose result a client still keeps. Milliseconds
        // would be taken for a time, and go back with the clock.
        fights.Latest = Math.Max(call.Now / 1000, fights.Latest + 1);
        call.Answer["fight"] = $"{fights.Latest}";
    }

    /// <summary>The player reads it at home.</summary>
    public void Tell(Player player, EndedFight fight)
    {
        player.Set(fight);
        greetings.Announce(player, Greeting.LastFight);
    }

    public override void AddSections(Sections sections) => sections.Add(
        "lastFight", player => Greetings.DueSince(player, Greeting.LastFight) is null ? null : player.Find<EndedFight>()?.ToJson())
        .When<EndedFight>();

    /// <summary>A game that is only back on a new line goes on with its fight.</summary>
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        if (!call.Has("isResumed") && !IsLatestNamedBy(call)) CallOff(call.Player);
    }

    private static bool IsLatestNamedBy(Call call) => IsNamedBy(call, $"{call.Player.Find<PaidFights>()?.Latest}");

    /// <returns>False if none was open.</returns>
    private bool CallOff(Player player)
    {
        var ended = features.With<IFightKeeper>().Select(keeper => keeper.CallOff(player)).OfType<EndedFight>().ToList();

        // The tutorial begins its own again, and says nothing.
        if (player.State<TutorialProgress>().EndTime != 0) ended.ForEach(fight => Tell(player, fight));
        return ended.Count > 0;
    }
}
