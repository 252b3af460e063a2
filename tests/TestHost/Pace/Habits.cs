namespace Yorunami.TestHost;

/// <summary>
/// How a <see cref="SimulatedPlayer"/> plays. Battles take the time that they take; all other times are assumed.
/// </summary>
public sealed record Habits
{
    /// <summary>Of the day's one sitting, in Japan.</summary>
    public int Hour { get; init; } = 20;

    public TimeSpan FirstSitting { get; init; } = TimeSpan.FromMinutes(60);

    /// <summary>It ends sooner when the stamina is spent: this player neither waits nor refills.</summary>
    public TimeSpan Sitting { get; init; } = TimeSpan.FromMinutes(30);

    /// <summary>Part of the first sitting, with the first quest in it.</summary>
    public TimeSpan Tutorial { get; init; } = TimeSpan.FromMinutes(15);

    /// <summary>From the title through the bonus cards to the home screen.</summary>
    public TimeSpan Arriving { get; init; } = TimeSpan.FromMinutes(1);

    /// <summary>Map, standby and result.</summary>
    public TimeSpan AroundABattle { get; init; } = TimeSpan.FromSeconds(40);

    /// <summary>The scenes of a story quest, read once.</summary>
    public TimeSpan Reading { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>A draw or a growth, with its show.</summary>
    public TimeSpan Show { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Anything else: a reward, a purchase, a sale, a disc, a change of team.</summary>
    public TimeSpan Errand { get; init; } = TimeSpan.FromSeconds(4);

    /// <summary>At the start of each sitting.</summary>
    public int ArenaFights { get; init; } = 2;

    /// <summary>With lobby and result.</summary>
    public TimeSpan ArenaFight { get; init; } = TimeSpan.FromSeconds(75);

    /// <summary>0, 1 or 2, for one, one and a half and twice the speed.</summary>
    public int BattleSpeed { get; init; } = 2;

    /// <summary>How many special stages are fought before the story is tried again.</summary>
    public int TrainingsAfterADefeat { get; init; } = 3;

    /// <summary>The team level from which each grade of a special stage is dared.</summary>
    public IReadOnlyList<int> GradeLevels { get; init; } = [0, 30, 52];

    /// <summary>A higher grade that was lost is left alone until the team has gained so many levels.</summary>
    public int LevelsBeforeAnotherTry { get; init; } = 5;

    /// <summary>A band of one element stalls in the district that is strong against it.</summary>
    public int MostOfAnElement { get; init; } = 2;

    /// <summary>A member so many levels behind the foremost, as after an awakening, puts food before all else.</summary>
    public int LagThatAsksForFood { get; init; } = 20;

    /// <summary>Without townspeople there are no friends, no guild and no raids.</summary>
    public Server.Townspeople Company { get; init; } = Server.Townspeople.Still;

    public int FriendsSought { get; init; } = 5;

    /// <summary>It is joined as soon as the rank allows, and must take everybody in.</summary>
    public string Guild { get; init; } = RaidNights.OwnGuild;

    /// <summary>At most, in a sitting.</summary>
    public int RaidFights { get; init; } = 1;

    public bool WearsDiscs { get; init; } = true;

    /// <summary>Else the first four members stay for good.</summary>
    public bool FieldsTheBest { get; init; } = true;

    /// <summary>Keeps a place for one who can be awakened, until that is done. Else a lucky band never needs it.</summary>
    public bool SeesAnAwakeningThrough { get; init; }

    public int GivesUpAfterDays { get; init; } = 60;
}
