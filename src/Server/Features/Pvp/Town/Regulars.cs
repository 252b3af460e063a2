namespace Yorunami.Server;

/// <summary>
/// Knows which townspeople are in the lobby of live matches, and chooses those who step in when a person finds nobody to play
/// with.
/// </summary>
internal sealed class Regulars(
    Town town, Engagements engagements, Lazy<Matches> matches, PvpProfiles profiles, Presence presence, Camps camps,
    PlayerStore players, Sessions sessions, ServerSettings settings, GameClock clock) : Feature, IOccupation
{
    private const long ShortWaitMilliseconds = 3_000, LongWaitMilliseconds = 15_000;

    // One in three of the townspeople who are awake is in the lobby, for ten minutes at a time.
    private const int LobbyShare = 3;
    private const long StayMilliseconds = 10 * 60_000;

    // A random number up to this one is added to the difference between each townsperson's level and the wanted level. Otherwise
    // the townsperson with the nearest level would always be chosen.
    private const double Leeway = 2;

    private readonly Dictionary<int, int[]> lastMetByPerson = [];

    // Matches needs this class itself, so it may be made only later.
    private Matches Matches => matches.Value;

    /// <summary>
    /// The random generator for everything around matches. It is separate from <see cref="Dice"/>, so that matches don't change
    /// what other features draw.
    /// </summary>
    public Random Chance { get; } = settings.Seed is { } seed ? new(seed) : new();

    /// <summary>
    /// Whether the server may choose a townsperson for a match. It chooses nobody with a habit, except <see cref="Habit.Alone"/>,
    /// which only concerns guilds.
    /// </summary>
    public static bool IsReliable(Townsperson who) => who.Habit is Habit.None or Habit.Alone;

    /// <summary>The status that replaces the given one, or null if the given one holds.</summary>
    public int? StatusOf(int playerId, int unoccupied)
    {
        if (Matches.StatusOf(playerId) is { } inMatch) return inMatch;

        if (town.Find(playerId) is { } townsperson)
        {
            if (engagements.AnyHolds(playerId)) return Presence.Matching;

            return StandsInLobby(townsperson) ? Presence.InLobby : null;
        }

        // A person's client says by itself that they search or have invited somebody. But while they are invited, and after they
        // have accepted, it still reports the lobby.
        var isMatching = unoccupied == Presence.InLobby && engagements.AnyHolds(playerId);
        return isMatching ? Presence.Matching : null;
    }

    public List<Townsperson> FreeInLobby() => [.. town.All.Where(each => StandsInLobby(each) && !engagements.AnyHolds(each.Id))];

    /// <summary>
    /// Whether a person has waited so long for another person that a townsperson should step in. The wait is longer while
    /// somebody is around who could still join the one who waits.
    /// </summary>
    /// <param name="couldJoin">Whether the person with that id could still join the one who waits.</param>
    public bool IsTimeToStepIn(long since, Func<int, bool> couldJoin)
    {
        var waited = clock.Steady - since;
        if (waited >= LongWaitMilliseconds) return true;

        // Whoever has just opened a PVP connection may be about to search, too.
        return waited >= ShortWaitMilliseconds && !sessions.HasNewPvpConnection && !PersonsAround().Any(couldJoin);
    }

    /// <summary>Chooses a free townsperson for each of these persons, or returns null when too few are free.</summary>
    public List<Townsperson>? StandIns(List<Entrant> persons, Camp camp, Difficulty difficulty)
    {
        var free = town.Awake(clock.Now).FindAll(each => IsReliable(each) && !engagements.AnyHolds(each.Id));
        if (free.Count < persons.Count) return null;

        int[] personIds = [.. persons.Select(each => each.Id)];
        List<Townsperson> chosen = [];
        foreach (var person in persons)
            chosen.Add(Choose(free.Except(chosen), camp, person.Level, difficulty, personIds)!);

        return chosen;
    }

    public Townsperson? Choose(
        IEnumerable<Townsperson> among, Camp camp, double personsLevel, Difficulty difficulty, params int[] personIds)
    {
        var wantedLevel = personsLevel * difficulty.LevelShare;
        var justMet = personIds.SelectMany(id => lastMetByPerson.GetValueOrDefault(id, [])).ToHashSet();

        // Each line counts only where the lines above it are equal. False is less than true, so it comes first.
        return among.MinBy(each => (
            !camps.Of(each.Id).GoesWith(camp),
            !difficulty.Suits(each.Level, personsLevel),
            justMet.Contains(each.Id),
            Math.Abs(each.Level - wantedLevel) + Chance.NextDouble() * Leeway));
    }

    /// <summary>Notes who has met in a match, so that a person meets somebody else in the next one.</summary>
    public void RememberMatch(int[] playerIds)
    {
        foreach (var id in playerIds.Where(Player.IsPerson)) lastMetByPerson[id] = playerIds;
    }

    public Entrant Prepare(Townsperson who, int unitCount) => profiles.EntrantOf(players.Get(who.Id), unitCount);

    /// <summary>
    /// Prepares a townsperson for a match in which they fight for a camp. If they have no camp yet, they join this one for the
    /// rest of the week. This has to be called in a transaction.
    /// </summary>
    /// <param name="camp">The camp, or None where camps don't matter.</param>
    public Entrant PrepareForCamp(Townsperson who, int unitCount, Camp camp)
    {
        if (camp != Camp.None && camps.Of(who.Id) == Camp.None) camps.Choose(players.Get(who.Id), camp);

        return Prepare(who, unitCount);
    }

    // Townspeople whose habit shows in the lobby or in a match are in the lobby whenever they are awake, so that a person gets to
    // know them.
    private bool StandsInLobby(Townsperson who) => who.Habit switch
    {
        Habit.Official => false,

        // The silent townsperson is an answering machine, which never sleeps.
        Habit.Silent => true,
        Habit.Declines or Habit.Busy or Habit.Leaves or Habit.Drops => who.IsAwake(clock.Now),
        _ => who.IsAwake(clock.Now) && IsTurnOf(who),
    };

    private bool IsTurnOf(Townsperson who)
    {
        // Each townsperson has a clock of their own. The clocks of neighbouring ids are one stay apart, so that these townspeople
        // take turns, and a seventh of a stay more, so that they come and go at different moments.
        const long ShiftMilliseconds = StayMilliseconds + StayMilliseconds / 7;

        var ownTime = clock.Now + who.Id * ShiftMilliseconds;
        return ownTime / StayMilliseconds % LobbyShare == 0;
    }

    private IEnumerable<int> PersonsAround() => sessions.PlayersOn(ConnectionKind.Main)
        .Where(id => presence.StatusOf(id) == Presence.InLobby || sessions.IsConnected(id, ConnectionKind.Pvp))
        .Where(id => !Matches.Holds(id));
}
