namespace Yorunami.Server;

/// <summary>
/// Knows the townspeople, whom the server plays, and schedules their reactions to what players do. The time at which their town
/// was founded is in <see cref="City"/>.
/// </summary>
internal sealed class Town(
    ServerSettings settings, TownTables tables, Agenda agenda, City city, GameClock clock, Dice dice) : Feature
{
    private const int QuickestReactionSeconds = 10, SlowestReactionSeconds = 40, ReactionAsleepSeconds = 300;
    private const int OrdinaryAccount = 1, OfficialAccount = 3;

    /// <summary>Whether the townspeople visit and talk by themselves, and don't only react to persons.</summary>
    public bool IsLively => settings.Townspeople == Townspeople.Lively;

    /// <summary>In the order of their ids.</summary>
    public IReadOnlyList<Townsperson> All => field ??= settings.Townspeople == Townspeople.Absent ? [] : tables.People;

    /// <summary>The game's official account, or null if there are no townspeople.</summary>
    public Townsperson? Official => With(Habit.Official);

    /// <summary>The townsperson with that id, or null for a person's id.</summary>
    public Townsperson? Find(int id)
    {
        if (Player.IsPerson(id) || All.Count == 0) return null;

        // The ids follow each other without a gap.
        return All.ElementAtOrDefault(id - All[0].Id);
    }

    public Townsperson? With(Habit habit) => All.FirstOrDefault(each => each.Habit == habit);

    public int AccountTypeOf(int playerId) => Find(playerId) is { IsOfficial: true } ? OfficialAccount : OrdinaryAccount;

    /// <summary>
    /// The townspeople who are awake at that time, without the official account, which never sleeps and takes part in nothing.
    /// </summary>
    public List<Townsperson> Awake(long time) => [.. All.Where(each => each.IsAwake(time) && !each.IsOfficial)];

    /// <summary>
    /// Schedules a deed with which a player reacts, if that player is a townsperson who ever reacts. The deed finds the subject
    /// and the note in its <see cref="Appointment"/>.
    /// </summary>
    public void React<TDeed>(int playerId, long subject = 0, string note = "") where TDeed : Deed
    {
        if (Find(playerId) is not { } who || who.Habit == Habit.Silent) return;

        var seconds = who.IsAwake(clock.Now)
            ? dice.Between(QuickestReactionSeconds, SlowestReactionSeconds)
            : ReactionAsleepSeconds;
        agenda.Book<TDeed>(due: clock.After(TimeSpan.FromSeconds(seconds)), playerId, subject, note);
    }

    public override void OnStart()
    {
        // The town opens in a deed, so that the server's ports open first. It is due before all other deeds, which
        // then find the town standing.
        if (settings.Townspeople != Townspeople.Absent) agenda.BookOnce<TownOpening>(city.Founded - 1);
    }
}
