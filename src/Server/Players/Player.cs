using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Server;

/// <summary>
/// One player's document: what every feature uses, and each feature's own <see cref="State{T}"/>. Every settable property
/// is stored; times are Unix milliseconds.
/// </summary>
internal sealed class Player
{
    /// <summary>Townspeople have the ids below.</summary>
    public const int FirstPersonId = 100001;

    /// <summary>With more, a login reply would not fit a frame.</summary>
    public const int MaxUnits = 2000;

    /// <inheritdoc cref="MaxUnits"/>
    public const int MaxDiscs = 2000;

    public required int Id { get; init; }
    public required string Name { get; init; }
    public Account Account { get; init; } = new();
    public int Gender { get; set; }
    public string IconUrl { get; set; } = "";
    public string Motto { get; set; } = "";

    [Time(TimeKind.Moment)]
    public long Created { get; set; }

    [Time(TimeKind.Turn)]
    public long LastLogin { get; set; }

    [Time(TimeKind.Turn)]
    public long PeriodsTurned { get; set; }

    /// <summary>On how many game days the player has logged in.</summary>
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

    [Time(TimeKind.Right)]
    public long ExperienceBoostEnd { get; set; }

    [Time(TimeKind.Right)]
    public long GoldBoostEnd { get; set; }

    public int MainUnitId { get; set; }
    public int UnitBoxSize { get; set; }
    public List<OwnedUnit> Units { get; init; } = [];
    public List<OwnedDisc> Discs { get; init; } = [];

    /// <summary>The base id of every form that the player has ever owned.</summary>
    public SortedSet<int> HeldForms { get; init; } = [];

    /// <summary>Amounts by master item id.</summary>
    public Dictionary<int, int> Items { get; init; } = [];

    public List<Team> Teams { get; init; } = [];
    public List<QuestProgress> Progress { get; init; } = [];
    public List<DungeonProgress> Dungeons { get; init; } = [];

    public int Crystals => int.CreateSaturating((long)FreeCrystals + PaidCrystals);

    public bool IsTownsperson => !IsPerson(Id);

    /// <summary>
    /// Where states lie that could not be read since it was loaded. The player begins those anew, and keeps all others.
    /// </summary>
    [JsonIgnore]
    public IReadOnlyList<string> PutAside => putAside;

    private readonly List<string> putAside = [];
    private long loaded;

    // A state stays as it was read until somebody asks for it.
    [JsonInclude, JsonExtensionData]
    private Dictionary<string, object?> States { get; set; } = [];

    /// <summary>Whether somebody plays that id, and not the server.</summary>
    public static bool IsPerson(int id) => id >= FirstPersonId;

    /// <summary>
    /// A feature's state, a class marked with <see cref="StoredAttribute"/>; with its defaults at first. Of one that
    /// <see cref="LastsAttribute">lasts</see> a period, the one that runs as the document is loaded.
    /// </summary>
    public T State<T>() where T : class, new()
    {
        if (PresentOf<T>() is { } period) return StateOf<T>(period);
        if (Find<T>() is not { } state) Set(state = new T());

        return state;
    }

    /// <summary>That of any period, by its number.</summary>
    public T StateOf<T>(long period) where T : class, new() => All<T>().Use(period, () => new T());

    /// <summary>A state that a player has only at times, such as a running battle.</summary>
    public T? Find<T>() where T : class =>
        PresentOf<T>() is { } period
            ? Read<ByPeriod<T>>(StoredAttribute.KeyOf<T>())?.GetValueOrDefault(period)
            : Read<T>(StoredAttribute.KeyOf<T>());

    /// <summary>For one that lasts no period: of those the player has several, and none takes the place of all.</summary>
    public void Set<T>(T? state) where T : class => States[StoredAttribute.KeyOf<T>()] = LastsAttribute.PeriodOf<T>() is null
        ? state
        : throw new InvalidOperationException($"{typeof(T).Name} lasts a period: change the one that State or StateOf gives.");

    /// <summary>Those that are kept of a state that lasts a period, by the period's number.</summary>
    public ByPeriod<T> All<T>() where T : class
    {
        if (Read<ByPeriod<T>>(StoredAttribute.KeyOf<T>()) is not { } all) States[StoredAttribute.KeyOf<T>()] = all = [];

        return all;
    }

    /// <summary>Before anybody asks for a state.</summary>
    public Player LoadedAt(long now)
    {
        loaded = now;
        return this;
    }

    /// <exception cref="Refusal">It is not this player's.</exception>
    public OwnedUnit Unit(int id) => Units.Find(unit => unit.Id == id) ?? throw new Refusal(ApiInfoCode.BadRequest);

    /// <inheritdoc cref="Unit"/>
    public OwnedDisc Disc(int id) => Discs.Find(disc => disc.Id == id) ?? throw new Refusal(ApiInfoCode.BadRequest);

    public Team? DefaultTeam(TeamKind kind) => Teams.Find(team => team.Kind == kind && team.IsDefault);

    /// <summary>Such a unit is never fed or sold.</summary>
    public bool IsProtected(OwnedUnit unit) =>
        unit.IsLocked || unit.Id == MainUnitId || Teams.Exists(team => team.UnitIds.Contains(unit.Id));

    private long? PresentOf<T>() => LastsAttribute.PeriodOf<T>() is { } period ? GameCalendar.NumberOf(period, loaded) : null;

    private T? Read<T>(string key) where T : class
    {
        if (States.GetValueOrDefault(key) is not JsonElement stored) return (T?)States.GetValueOrDefault(key);
        try
        {
            States[key] = stored.Deserialize<T>(PlayerDocument.Format);
        }
        catch (JsonException)
        {
            var places = Enumerable.Range(1, int.MaxValue).Select(number => $"{key}.unread-{number}");
            putAside.Add(places.First(free => States.TryAdd(free, stored)));
            States.Remove(key);
        }

        return (T?)States.GetValueOrDefault(key);
    }
}
