namespace Yorunami.Server;

/// <summary>The townspeople at the club: who waits in the lobby, and who steps in when no person does.</summary>
internal sealed class Regulars(
    Town town, Engagements engagements, Lazy<Matches> matches, Lazy<PvpProfiles> profiles, Lazy<Presence> presence,
    PlayerStore players, Sessions sessions, ServerSettings settings, GameClock clock) : Feature, IOccupation
{
    private const long ShortWait = 3_000, LongWait = 15_000;
    private const long Stay = 10 * 60_000;
    private const int WaitingShare = 3;

    // Levels; else a person would meet the same rival every time.
    private const double Leeway = 2;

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

    /// <summary>Whether these have waited long enough for a person. They wait longer while one might still come.</summary>
    public bool IsTimeToStepIn(long since, params int[] searchers) =>
        clock.Steady - since >= LongWait || (clock.Steady - since >= ShortWait && !PersonsAround().Except(searchers).Any());

    /// <summary>For each level another free townsperson who is near it; none when too few are awake.</summary>
    public List<Townsperson>? Nearest(params double[] levels)
    {
        var free = town.Awake(clock.Now).FindAll(each => IsReliable(each) && !engagements.Hold(each.Id));
        if (free.Count < levels.Length)
        {
            return null;
        }

        List<Townsperson> chosen = [];
        foreach (var level in levels)
        {
            chosen.Add(Nearest(free.Except(chosen), level)!);
        }

        return chosen;
    }

    public Townsperson? Nearest(IEnumerable<Townsperson> among, double level) =>
        among.MinBy(each => Math.Abs(each.Strength - level) + Chance.NextDouble() * Leeway);

    /// <summary>Inside a transaction.</summary>
    public Entrant Enter(Townsperson who, int unitCount) => profiles.Value.Enter(players.Get(who.Id), unitCount);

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
