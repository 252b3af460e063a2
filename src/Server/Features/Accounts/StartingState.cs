namespace Yorunami.Server;

internal sealed class StartingState(PlayerStore players, UnitBox box, Energies energies, Features features, GameClock clock)
{
    /// <summary>Raises guard, which helps every unit. Attack and magic each help only some units.</summary>
    public const int FirstDisc = 20002;

    // Unlike the other energies, penlights don't begin full.
    private const int FirstPenlights = 5;

    private const int Minamo = 200711;
    private const int Hokuto = 101111;
    private const int Chirin = 301111;
    private const int WaterOtama = 200111;
    private const int WindOtama = 300111;
    private const int LightOtama = 400111;

    public static readonly int[] Band = [Minamo, Hokuto, Chirin];

    /// <summary>
    /// The units that everybody gets to feed to others, in the order in which lists show them. The tutorial feeds the first one
    /// to Minamo, whose element it has.
    /// </summary>
    public static readonly int[] UnitsToFeed = [WaterOtama, WindOtama, LightOtama];

    public void Give(Player player)
    {
        player.Created = clock.Now;
        player.Gold = 10000;
        player.FreeCrystals = 300;
        player.UnitBoxSize = 100;
        energies.Fill(player, EnergyKind.Stamina);
        energies.Fill(player, EnergyKind.Arena);
        player.RaidEnergy = new Energy(FirstPenlights, clock.Now);
        box.AddDisc(player, FirstDisc);

        var band = Band.Select(master => box.AddUnit(player, master).Id).ToList();
        Array.ForEach(UnitsToFeed, master => box.AddUnit(player, master));

        player.MainUnitId = band[0];

        // The player forms the quest team in the tutorial.
        GiveTeam(player, TeamKind.Pvp);
        GiveTeam(player, TeamKind.Arena);
        features.All.ForEach(feature => feature.OnNewPlayer(player));
    }

    /// <summary>Makes the player's first team of a kind, from their oldest units.</summary>
    public void GiveTeam(Player player, TeamKind kind)
    {
        var team = new Team(players.NewTeamId(), kind, Number: 0, IsDefault: true, [.. OldestUnitsOf(player)]);

        // The teams begin in the order of their kinds. Only tests rely on that.
        player.Teams.Insert(player.Teams.Count(other => other.Kind < kind), team);
    }

    public static bool IsAsGiven(Player player, Team team) => team.Members.SequenceEqual(OldestUnitsOf(player));

    private static IEnumerable<int> OldestUnitsOf(Player player) => player.Units.Take(Band.Length).Select(unit => unit.Id);
}
