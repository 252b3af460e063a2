namespace Yorunami.Server;

/// <summary>The people whom the server plays, and how they answer.</summary>
internal sealed class Town(
    ServerSettings settings, TownTables tables, Agenda agenda, City city, GameClock clock, Dice dice) : Feature
{
    private const int QuickestReaction = 10, SlowestReaction = 40, ReactionAsleep = 300;
    private const int OrdinaryAccount = 1, OfficialAccount = 3;

    /// <summary>They visit and talk, beyond reacting to persons.</summary>
    public bool IsLively => settings.Townspeople == Townspeople.Lively;

    /// <summary>In the order of their ids; nobody while they are absent.</summary>
    public IReadOnlyList<Townsperson> All => field ??= settings.Townspeople == Townspeople.Absent ? [] : tables.People;

    public Townsperson? Station => With(Habit.Official);

    /// <summary>None for a person's id.</summary>
    public Townsperson? Find(int id) =>
        !Player.IsPerson(id) && All is [var first, ..] ? All.ElementAtOrDefault(id - first.Id) : null;

    public Townsperson? With(Habit habit) => All.FirstOrDefault(each => each.Habit == habit);

    /// <summary>As the client numbers the kinds of account.</summary>
    public int AccountTypeOf(int playerId) => Find(playerId) is { IsOfficial: true } ? OfficialAccount : OrdinaryAccount;

    /// <summary>Without the station, which never sleeps and takes part in nothing.</summary>
    public List<Townsperson> Awake(long time) => [.. All.Where(each => each.IsAwake(time) && !each.IsOfficial)];

    /// <summary>When somebody gets round to answering what happens now.</summary>
    public long ReactionTime(Townsperson who) => clock.After(
        TimeSpan.FromSeconds(who.IsAwake(clock.Now) ? dice.Between(QuickestReaction, SlowestReaction) : ReactionAsleep));

    /// <summary>Books that player's answer to what happens now, if it is a townsperson who answers at all.</summary>
    public void React<TDeed>(int playerId, long subject = 0, string note = "") where TDeed : Deed
    {
        if (Find(playerId) is { Habit: not Habit.Silent } who) agenda.Book<TDeed>(ReactionTime(who), playerId, subject, note);
    }

    // As a deed, so that the ports open first; the earliest of all, so that every other finds the town standing.
    public override void OnStart()
    {
        if (settings.Townspeople != Townspeople.Absent) agenda.BookOnce<TownOpening>(city.Founded - 1);
    }
}
