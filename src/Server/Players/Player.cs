namespace Yorunami.Server;

/// <summary>Everything the server knows of one player. Every settable property is stored; times are Unix milliseconds.</summary>
internal sealed class Player
{
    /// <summary>With more, a login reply would not fit a frame.</summary>
    public const int MaxUnits = 2000;

    /// <inheritdoc cref="MaxUnits"/>
    public const int MaxDiscs = 2000;

    public required int Id { get; init; }
    public required string Name { get; init; }
    public Account Account { get; init; } = new();
    public int Gender { get; set; }
    public string IconUrl { get; set; } = "";
    public int Status { get; set; }

    public long Created { get; set; }
    public long LastLogin { get; set; }

    /// <summary>On how many days the player has logged in.</summary>
    public int LoginDays { get; set; }

    public int Rank { get; set; } = 1;
    public int Experience { get; set; }
    public int Gold { get; set; }
    public int FreeCrystals { get; set; }
    public int PaidCrystals { get; set; }
    public int GachaPoints { get; set; }
    public Energy Stamina { get; set; } = new();
    public Energy ArenaEnergy { get; set; } = new();
    public Energy RaidEnergy { get; set; } = new();

    public int MainUnitId { get; set; }
    public int UnitBoxSize { get; set; }
    public List<OwnedUnit> Units { get; init; } = [];
    public List<OwnedDisc> Discs { get; init; } = [];

    /// <summary>Amounts by master item id.</summary>
    public Dictionary<int, int> Items { get; init; } = [];

    public List<Team> Teams { get; init; } = [];
    public List<QuestProgress> Progress { get; init; } = [];
    public List<DungeonProgress> Dungeons { get; init; } = [];
    public RunningBattle? Battle { get; set; }
    public TutorialProgress Tutorial { get; init; } = new();

    public int Crystals => FreeCrystals + PaidCrystals;

    public OwnedUnit Unit(int id) => Units.First(unit => unit.Id == id);
}
