using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Server;

/// <summary>
/// One player's document: what every feature uses, and each feature's own <see cref="State{T}"/>. Every settable property is
/// stored. Times are Unix milliseconds, and their <see cref="TimeKind"/> says how they are corrected after the clock was wrong.
/// </summary>
internal sealed class Player
{
    /// <summary>The lowest id of a person. All lower ids belong to townspeople.</summary>
    public const int FirstPersonId = 100001;

    /// <summary>With more units or discs, the reply to a login would be too long to be sent.</summary>
    public const int MaxUnits = 2000, MaxDiscs = 2000;

    public required int Id { get; init; }
    public required string Name { get; init; }
    public Account Account { get; init; } = new();

    /// <summary>1 for a woman, and 2 for a man.</summary>
    public int Gender { get; set; }

    public string IconUrl { get; set; } = "";
    public string Motto { get; set; } = "";

    [Time(TimeKind.Moment)]
    public long Created { get; set; }

    /// <summary>When the player last logged in, or 0. By this, the next login knows whether a new day has begun.</summary>
    [Time(TimeKind.Renewal)]
    public long LastLogin { get; set; }

    /// <summary>
    /// When a new day, week or month was last noticed for the player. Unlike <see cref="LastLogin"/>, this also changes while
    /// they are playing.
    /// </summary>
    [Time(TimeKind.Renewal)]
    public long PeriodsTurned { get; set; }

    public int LoginDays { get; set; }
    public int Rank { get; set; } = 1;
    public int Experience { get; set; }
    public int Gold { get; set; }
    public int FreeCrystals { get; set; }
    public int PaidCrystals { get; set; }
    public int GachaPoints { get; set; }
    public int Medals { get; set; }
    public int FestivalCoins { get; set; }
    public Energy Stamina { get; set; } = new();
    public Energy ArenaEnergy { get; set; } = new();
    public Energy RaidEnergy { get; set; } = new();

    [Time(TimeKind.Expiry)]
    public long ExperienceBoostEnd { get; set; }

    [Time(TimeKind.Expiry)]
    public long GoldBoostEnd { get; set; }

    public int MainUnitId { get; set; }
    public int UnitBoxSize { get; set; }
    public List<OwnedUnit> Units { get; init; } = [];
    public List<OwnedDisc> Discs { get; init; } = [];

    /// <summary>The ids of all forms of units that the player has ever owned.</summary>
    public SortedSet<int> HeldForms { get; init; } = [];

    /// <summary>How many the player has of each item, by the item's id.</summary>
    public Dictionary<int, int> Items { get; init; } = [];

    public List<Team> Teams { get; init; } = [];
    public List<QuestProgress> Progress { get; init; } = [];
    public List<DungeonProgress> Dungeons { get; init; } = [];

    public int Crystals => int.CreateSaturating((long)FreeCrystals + PaidCrystals);

    public bool IsTownsperson => !IsPerson(Id);

    /// <summary>
    /// The keys under which the document keeps states that couldn't be read. The features begin anew with empty states, and the
    /// player's other data stays.
    /// </summary>
    [JsonIgnore]
    public IReadOnlyList<string> UnreadableStates => unreadableStates;

    private readonly List<string> unreadableStates = [];
    private long loadTime;

    // The features' states by their keys. Until somebody asks for a state, it stays JSON.
    [JsonInclude, JsonExtensionData]
    private Dictionary<string, object?> States { get; set; } = [];

    public static bool IsPerson(int id) => id >= FirstPersonId;

    /// <summary>
    /// A feature's state, whose class is marked with <see cref="StoredAttribute"/>. It is made with its defaults when it is first
    /// asked for. If it <see cref="LastsAttribute">lasts</see> a period, this is the state of the present period.
    /// </summary>
    public T State<T>() where T : class, new()
    {
        if (PresentPeriodOf<T>() is { } period) return StateOf<T>(period);
        if (Find<T>() is { } known) return known;

        var begun = new T();
        Set(begun);
        return begun;
    }

    public T StateOf<T>(long periodNumber) where T : class, new() => All<T>().Use(periodNumber, () => new T());

    /// <summary>
    /// A feature's state, or null if the player has none. This is for states that exist only at times, such as a running battle.
    /// </summary>
    public T? Find<T>() where T : class
    {
        var key = StoredAttribute.KeyOf<T>();
        if (PresentPeriodOf<T>() is { } period) return Read<ByPeriod<T>>(key)?.GetValueOrDefault(period);

        return Read<T>(key);
    }

    /// <summary>
    /// Replaces a feature's state, or removes it if the new state is null. A state that lasts a period can't be replaced, because
    /// the player has such a state for each of several periods.
    /// </summary>
    public void Set<T>(T? state) where T : class
    {
        if (LastsAttribute.PeriodOf<T>() is not null)
            throw new InvalidOperationException($"{typeof(T).Name} lasts a period: change the one that State or StateOf gives.");
        States[StoredAttribute.KeyOf<T>()] = state;
    }

    /// <summary>A feature's states of all periods for which the player still has one, by the period's number.</summary>
    public ByPeriod<T> All<T>() where T : class
    {
        var key = StoredAttribute.KeyOf<T>();
        if (Read<ByPeriod<T>>(key) is { } known) return known;

        var begun = new ByPeriod<T>();
        States[key] = begun;
        return begun;
    }

    /// <summary>
    /// Sets the time that decides which day, week or month is the present one for the player's states. This has to be called
    /// before anybody asks for a state.
    /// </summary>
    public Player LoadedAt(long now)
    {
        loadTime = now;
        return this;
    }

    public OwnedUnit Unit(int id) => Units.Find(unit => unit.Id == id) ?? throw new Refusal(ApiInfoCode.BadRequest);

    public OwnedDisc Disc(int id) => Discs.Find(disc => disc.Id == id) ?? throw new Refusal(ApiInfoCode.BadRequest);

    public Team? DefaultTeam(TeamKind kind) => Teams.Find(team => team.Kind == kind && team.IsDefault);

    /// <summary>Whether a unit can't be fed or sold.</summary>
    public bool IsProtected(OwnedUnit unit) =>
        unit.IsLocked || unit.Id == MainUnitId || Teams.Exists(team => team.UnitIds.Contains(unit.Id));

    private long? PresentPeriodOf<T>() =>
        LastsAttribute.PeriodOf<T>() is { } period ? GameCalendar.NumberOf(period, loadTime) : null;

    private T? Read<T>(string key) where T : class
    {
        var state = States.GetValueOrDefault(key);
        if (state is not JsonElement stored) return (T?)state;

        try
        {
            States[key] = stored.Deserialize<T>(PlayerDocument.Format);
        }
        catch (JsonException)
        {
            var places = Enumerable.Range(1, int.MaxValue).Select(number => $"{key}.unread-{number}");
            var place = places.First(free => !States.ContainsKey(free));
            States[place] = stored;
            States.Remove(key);
            unreadableStates.Add(place);
        }

        return (T?)States.GetValueOrDefault(key);
    }
}
