namespace Yorunami.TestHost;

/// <summary>
/// How a <see cref="SimulatedPlayer"/> plays. The length of battles is measured; all other times are assumed here.
/// </summary>
public sealed record Habits
{
    /// <summary>The hour at which the player begins the day's one sitting, in Japan's time.</summary>
    public int Hour { get; init; } = 20;

    public TimeSpan FirstSitting { get; init; } = TimeSpan.FromMinutes(60);

    /// <summary>
    /// The longest that a sitting takes, from the second day on. It ends sooner when the stamina is spent, because the player
    /// neither waits for more nor buys any.
    /// </summary>
    public TimeSpan Sitting { get; init; } = TimeSpan.FromMinutes(30);

    /// <summary>The time that the tutorial takes, including the first quest. It is part of the first sitting.</summary>
    public TimeSpan Tutorial { get; init; } = TimeSpan.FromMinutes(15);

    /// <summary>The time from the title through the bonus cards to the home screen.</summary>
    public TimeSpan Arriving { get; init; } = TimeSpan.FromMinutes(1);

    /// <summary>The time that the map, the standby screen and the result take for each battle.</summary>
    public TimeSpan AroundABattle { get; init; } = TimeSpan.FromSeconds(40);

    /// <summary>The time that the scenes of a story quest take. They are read once.</summary>
    public TimeSpan Reading { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>The time that a draw, an evolution, an awakening or a training takes, with its animation.</summary>
    public TimeSpan Show { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>The time that any other action takes, such as a reward, a purchase, a sale, a disc or a change of team.</summary>
    public TimeSpan Errand { get; init; } = TimeSpan.FromSeconds(4);

    /// <summary>How many arena fights the player begins each sitting with.</summary>
    public int ArenaFights { get; init; } = 2;

    /// <summary>The time that an arena fight takes, with its lobby and result.</summary>
    public TimeSpan ArenaFight { get; init; } = TimeSpan.FromSeconds(75);

    /// <summary>The speed at which battles are played: 0, 1 or 2, for one, one and a half and twice the speed.</summary>
    public int BattleSpeed { get; init; } = 2;

    /// <summary>How many special stages the player fights after a defeat, before they try the story again.</summary>
    public int TrainingsAfterADefeat { get; init; } = 3;

    /// <summary>The team levels from which the player dares the first, second and third grade of a special stage.</summary>
    public IReadOnlyList<int> GradeLevels { get; init; } = [0, 30, 52];

    /// <summary>
    /// How many levels the team has to gain after a defeat in a special stage before the player tries it again.
    /// </summary>
    public int LevelsBeforeAnotherTry { get; init; } = 5;

    /// <summary>
    /// How many members of the team may have the same element. A team of one element would get stuck in the district that is
    /// strong against it.
    /// </summary>
    public int MostOfAnElement { get; init; } = 2;

    /// <summary>
    /// The difference in levels between the strongest and the weakest member, as after an awakening, from which training comes
    /// before everything else.
    /// </summary>
    public int LagThatAsksForFood { get; init; } = 20;

    /// <summary>What the server's townspeople do. Without them there are no friends, no guild and no raids.</summary>
    public Server.Townspeople Company { get; init; } = Server.Townspeople.Still;

    public int FriendsSought { get; init; } = 5;

    /// <summary>
    /// The name of the guild that the player joins as soon as their rank allows. It has to be one that takes everybody.
    /// </summary>
    public string Guild { get; init; } = RaidNights.OwnGuild;

    /// <summary>How many raid fights the player fights in a sitting, at most.</summary>
    public int RaidFights { get; init; } = 1;

    public bool WearsDiscs { get; init; } = true;

    /// <summary>Whether the player always puts their best units on the team. Otherwise the first four stay for good.</summary>
    public bool FieldsTheBest { get; init; } = true;

    /// <summary>
    /// Whether a place on the team is kept for a unit that can be awakened, until one has been. Otherwise a player who is lucky
    /// in draws never needs to awaken anybody.
    /// </summary>
    public bool SeesAnAwakeningThrough { get; init; }

    public int GivesUpAfterDays { get; init; } = 60;
}
