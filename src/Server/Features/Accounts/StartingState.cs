namespace Yorunami.Server;

/// <summary>What a new player owns.</summary>
internal static class StartingState
{
    public const int ChopstickGuitar = 20001;

    private const int Minamo = 200711;
    private const int Hokuto = 101111;
    private const int Chirin = 301111;
    private const int WaterOtama = 200111;
    private const int FireOtama = 100111;
    private const int WindOtama = 300111;

    public static readonly int[] Band = [Minamo, Hokuto, Chirin];
    public static readonly int[] Food = [WaterOtama, FireOtama, WindOtama];

    public static void Give(Player player, PlayerStore players, GameTables tables, long now)
    {
        player.Created = now;
        player.Gold = 10000;
        player.FreeCrystals = 300;
        player.UnitBoxSize = 100;
        player.Stamina = new Energy(tables.MostStamina(player.Rank), now);
        player.ArenaEnergy = new Energy(SystemParameters.MostArenaEnergy, now);
        player.RaidEnergy = new Energy(5, now);
        player.Discs.Add(new OwnedDisc { Id = players.NewDiscId(), MasterId = ChopstickGuitar, Created = now });

        // The order counts: the tutorial feeds the fourth unit to the first.
        player.Units.AddRange(Band.Concat(Food).Select(master => new OwnedUnit { Id = players.NewUnitId(), MasterId = master }));

        var band = player.Units.Take(Band.Length).Select(unit => unit.Id).ToList();
        player.MainUnitId = band[0];
        player.Teams.AddRange(Enum.GetValues<TeamKind>().Select(kind => new Team(players.NewTeamId(), kind, 0, true, [.. band])));
    }
}
