namespace Yorunami.Server;

/// <summary>The townspeople at the club: who waits in the lobby, and who steps in when no person does.</summary>
internal sealed class Regulars(
    Town town, Engagements engagements, Lazy<Matches> matches, Lazy<PvpProfiles> profiles, Lazy<Presence> presence, Camps camps,
    PlayerStore players, Sessions sessions, ServerSettings settings, GameClock clock) : Feature, IOccupation
{
    private const long ShortWait = 3_000, LongWait = 15_000;
    private const long Stay = 10 * 60_000;
    private const int WaitingShare = 3;

    // In levels.
    private const double Leeway = 2;

    // By person, all of their last match.
    private readonly Dictionary<int, int[]> lastMet = [];

    /// <summary>Matches have chance of their own, which leaves that of the other rules as it falls.</summary>
    public Random Chance { get; } = settings.Seed is { } seed ? new(seed) : new();

    public static bool IsReliable(Townsperson who) => who.Habit is Habit.None or Habit.Alone;

    public int? StatusOf(int playerId) => matches.Value.StatusOf(playerId) ?? town.Find(playerId) switch
    {
        null => null,
        _ when engagements.Hold(playerId) => Presence.Matching,
        var who => StandsInLobby(who) ? Presence.InLobby : null,
    };

    public List<Townsperson> Waiting() => [.. town.All.Where(each => StandsInLobby(each) && !engagements.Hold(each.Id))];

    /// <summary>Whether somebody has waited long enough for a person. They wait longer while one might still come.</summary>
    public bool IsTimeToStepIn(long since, Func<int, bool> mightCome) =>
        clock.Steady - since >= LongWait
        || (clock.Steady - since >= ShortWait && !sessions.HasGuestAtClub && !PersonsAround().Any(mightCome));

    /// <summary>For each of these persons another free townsperson; none when too few are awake.</summary>
    /// <param name="levelShare">The level that is wanted, beside the person's.</param>
    public List<Townsperson>? StandIns(List<Entrant> persons, Camp camp, double levelShare = 1)
    {
        var free = town.Awake(clock.Now).FindAll(each => IsReliable(each) && !engagements.Hold(each.Id));
        if (free.Count < persons.Count) return null;
        List<Townsperson> chosen = [];
        foreach (var person in persons)
            chosen.Add(Choose(free.Except(chosen), camp, person.Level * levelShare, [.. persons.Select(each => each.Id)])!);

        return chosen;
    }

    /// <summary>One who may fight for the camp, whom these persons have not just met, and who is near the level.</summary>
    public Townsperson? Choose(IEnumerable<Townsperson> among, Camp camp, double level, params int[] personIds)
    {
        var justMet = personIds.SelectMany(id => lastMet.GetValueOrDefault(id, [])).ToHashSet();
        return among.MinBy(each => (
            !camps.Of(each.Id).GoesWith(camp),
            justMet.Contains(each.Id),
            Math.Abs(each.Strength - level) + Chance.NextDouble() * Leeway));
    }

    public void RememberMatch(int[] playerIds)
    {
        foreach (var id in playerIds.Where(Player.IsPerson)) lastMet[id] = playerIds;
    }

    /// <summary>Inside a transaction. Who is in no camp yet joins the one that needs them.</summary>
    public Entrant Enter(Townsperson who, int unitCount, Camp camp = Camp.None)
    {
        var player = players.Get(who.Id);
        if (camp != Camp.None && camps.Of(who.Id) == Camp.None) camps.Choose(player, camp);

        return profiles.Value.Enter(player, unitCount);
    }

    // Those with a habit are there whenever they can be, so that a person gets to know them. Of the others a third
    // is, and each in their own time makes room for the next.
    private bool StandsInLobby(Townsperson who) => who.Habit switch
    {
        Habit.Official => false,
        Habit.Silent => true,
        Habit.Declines or Habit.Busy or Habit.Leaves or Habit.Drops => who.IsAwake(clock.Now),
        _ => who.IsAwake(clock.Now) && (clock.Now + who.Id * (Stay + Stay / 7)) / Stay % WaitingShare == 0,
    };

    private IEnumerable<int> PersonsAround() => sessions.PlayersOn(ConnectionKind.Main)
        .Where(id => presence.Value.StatusOf(id) == Presence.InLobby || sessions.IsConnected(id, ConnectionKind.Pvp))
        .Where(id => !matches.Value.Holds(id));
}
