/*
 * Works out a player's energies on demand instead of adding points with a timer. The player holds
 * the points and the time of the last recovery, and PresentEnergy brings them up to the present.
 * Spend, Add and Fill start from that result and store the new value through Set, while Describe
 * and AddParameters tell the client the points, times and rates.
 */
namespace Yorunami.Server;

/// <summary>The three energies of a player. Each fills up to its cap with time, and gifts may take it beyond.</summary>
internal sealed class Energies(CoreTables tables, GameClock clock) : Feature
{
    /// <summary>The most points of an energy that a player can have, with all gifts.</summary>
    public const int Most = 999;

    private const int ArenaCap = 10, RaidCap = 10;

    private static readonly (EnergyKind Kind, string Key)[] Keys =
        [(EnergyKind.Stamina, "missionEn"), (EnergyKind.Arena, "arenaEn"), (EnergyKind.Raid, "raidBossEn")];

    public int CapOf(Player player, EnergyKind kind) =>
        kind switch { EnergyKind.Stamina => tables.MostStamina(player.Rank), EnergyKind.Arena => ArenaCap, _ => RaidCap };

    public int PointsOf(Player player, EnergyKind kind) => PresentEnergy(player, kind).Points;

    public bool IsFull(Player player, EnergyKind kind) => PointsOf(player, kind) >= CapOf(player, kind);

    /// <summary>
    /// The check comes before Add, which would itself take more points than there are.
    /// </summary>
    public void Spend(Player player, EnergyKind kind, int points)
    {
        var code = kind == EnergyKind.Stamina ? ApiInfoCode.TooLittleStamina : ApiInfoCode.TooFew;
        Refusal.Unless(PointsOf(player, kind) >= points, code);
        Add(player, kind, -points);
    }

    /// <summary>Gives points, and returns those for which there was no room. A negative number takes points.</summary>
    public int Add(Player player, EnergyKind kind, int points)
    {
        // With 990 points, a gift of 20 adds 9 and returns 11. A negative number is the smaller
        // one in Min, so it is taken in full and 0 is returned. The recovery time stays as
        // PresentEnergy gave it.
        var energy = PresentEnergy(player, kind);
        var fitting = Math.Min(points, Most - energy.Points);
        Set(player, kind, energy with { Points = energy.Points + fitting });
        return points - fitting;
    }

    /// <summary>
    /// Points above the cap are kept: 200 stay 200 when the cap is 120. Stamina's cap depends on
    /// the rank, so a rise in rank must be stored before this call, as Economy does.
    /// </summary>
    public void Fill(Player player, EnergyKind kind) =>
        Set(player, kind, new Energy(Math.Max(PointsOf(player, kind), CapOf(player, kind)), clock.Now));

    public override void Describe(Player player, JsonObject playerMsg)
    {
        foreach (var (kind, key) in Keys)
        {
            var energy = PresentEnergy(player, kind);
            playerMsg[key] = energy.Points;
            playerMsg[key + "LastRecoveryTime"] = energy.LastRecovery;
        }
    }

    public override void AddParameters(JsonObject parameters)
    {
        foreach (var (kind, key) in Keys) parameters[key + "RecoveryTimesPerPoint"] = SecondsPerPoint(kind);
    }

    /// <summary>
    /// This only calculates and stores nothing, so reading an energy leaves the player unchanged.
    /// </summary>
    private Energy PresentEnergy(Player player, EnergyKind kind) =>
        StoredEnergy(player, kind).At(clock.Now, CapOf(player, kind), SecondsPerPoint(kind));

    /// <summary>
    /// An empty arena energy reaches its cap of 10 after 10 × 1800 seconds, which is five hours.
    /// </summary>
    public static int SecondsPerPoint(EnergyKind kind) =>
        kind switch { EnergyKind.Stamina => 180, EnergyKind.Arena => 1800, _ => 360 };

    private static Energy StoredEnergy(Player player, EnergyKind kind) =>
        kind switch { EnergyKind.Stamina => player.Stamina, EnergyKind.Arena => player.ArenaEnergy, _ => player.RaidEnergy };

    /// <summary>
    /// The last arm stands for Raid here and in CapOf, SecondsPerPoint and StoredEnergy, so a new
    /// kind needs its own arm in all four, and a row in Keys.
    /// </summary>
    private static void Set(Player player, EnergyKind kind, Energy energy)
    {
        switch (kind)
        {
            case EnergyKind.Stamina:
                player.Stamina = energy;
                break;
            case EnergyKind.Arena:
                player.ArenaEnergy = energy;
                break;
            default:
                player.RaidEnergy = energy;
                break;
        }
    }
}
