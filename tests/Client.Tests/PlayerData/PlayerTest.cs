/*
 * Prepares the tables and the logged-in player that the tests of player data start from. The
 * constructor loads the rows, and the constants name the ids in them. `LogIn` then builds
 * parameters and player from usual values, into which `Merged` writes a test's changes, and hands
 * them to the same readers that the server's replies use. `Update` sends later changes the same
 * way. xUnit creates a new instance for each test, so the constructor runs before every one.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>
/// The base of tests with small tables of two units and a few discs, in which a player can be logged in without a server.
/// </summary>
public abstract class PlayerTest : TableTest
{
    protected const int Me = 7;
    protected const int FireUnit = 1001, WaterUnit = 1002;
    /// <summary>
    /// These ids must match the disc rows loaded in the constructor.
    /// </summary>
    protected const int AttackDisc = 301, HpDisc = 302, HealDisc = 303, FactorDisc = 304, QuickDisc = 305;

    protected PlayerTest()
    {
        new SceneObject("Timers").Add<TimeDelay>();
        // A row is written as column=value pairs, after the number of columns. Rank 1 ends at 100
        // experience and caps energy at 50, rank 2 at 250 and 60; the stamina and rank tests
        // calculate with these numbers.
        Load<MPlayerRank>(3, "0=1 1=100 2=50", "0=2 1=250 2=60");
        Load<MUnitLevel>(3, "0=1 2=100", "0=2 2=250", "0=3 2=500");
        Load<MUnitRarity>(7, "0=1 2=3 5=60 6=2");
        Load<MUnitSlotPattern>(7, "0=1 1=1 2=1 3=2 4=2 5=1 6=1");
        // The first unit brings the discs 11 to 13 and slot pattern 1; the second has none of
        // them.
        Load<MUnitBase>(24, "0=1 3=1 5=0,0,0 6=0,0,0 7=0,0,0 15=11 16=12 17=13 18=1", "0=2 3=2 5=0,0,0 6=0,0,0 7=0,0,0");
        Load<MUnit>(17, "0=1001 1=1 2=1 3=500 4=100 5=100 6=5 7=60 8=5 13=1002 15=1", "0=1002 1=2 2=1 11=4 15=1");
        Load<MActiveSkill>(26, "0=2 16=1", "0=3 5=10000 10=3 16=1 17=2", "0=4 5=10000 16=3 17=1");
        Load<MPassiveSkill>(14, "0=1");
        Load<MDiscSystem>(5, "0=1 4=5", "0=2 4=7");
        Load<MDisc>(13,
            "0=11 3=4 4=1", "0=12 3=3 4=2", "0=13 3=3 4=3",
            "0=301 3=1 5=10 6=1 7=2", "0=302 3=1 5=50 6=2 7=1", "0=303 3=3 4=4",
            "0=304 3=2 5=150 6=1 7=9 12=1", "0=305 3=2 5=-20 6=1 7=8 12=2");
    }

    protected static DataManage Store => DataManage.GetInstance();
    protected static PlayerData Player => DataManage.Player;

    /// <summary>
    /// The value must serialise to a JSON object, since `AsObject` throws for a list or a plain
    /// value.
    /// </summary>
    protected static JsonObject Json(object value) =>
        JsonNode.Parse(System.Text.Json.JsonSerializer.Serialize(value))!.AsObject();

    protected static void Update(object block) => UpdateInfoManager.GetInstance().ReadData(Json(block));

    protected static UserUnitData Unit(int id, int master, int level = 1)
    {
        var unit = new UserUnitData { unitId = id, lv = level };
        unit.SetMUnitID(master);
        return unit;
    }

    /// <summary>
    /// Holds the keys that reading can't do without, so a test can remove one to provoke a failure.
    /// Energy returns one point every 72 s, arena energy every 3600 s and raid energy every 360 s.
    /// </summary>
    protected static JsonObject Parameters(object? changes = null) => Merged(changes, new
    {
        missionEnRecoveryTimesPerPoint = 72, arenaEnRecoveryTimesPerPoint = 3600, raidBossEnRecoveryTimesPerPoint = 360,
        friendAttentionIntervalTimes = 0, friendNpcHelpIntervalTimes = 600, maxFriendApplicationNum = 20,
        discGridBaseNum = 2, maxUnitNum = 60, luckyComposeRate = 0, discountShopRefreshCost = 5, discountShopKeepTime = 8,
        fillMissionEnCost = 10, fillRaidBossEnCost = 10, createSocietyCostGold = 1, reviveCostCoin = 10,
    });

    /// <summary>Logs a player in, by the same steps and in the same order as the server's reply to a login.</summary>
    /// <param name="player">Changes to the usual player.</param>
    /// <param name="parameters">Changes to the usual system parameters.</param>
    protected static void LogIn(object? player = null, object? parameters = null)
    {
        var system = new SystemInfoData();
        system.ReadData(Parameters(parameters));
        Store.systemInfoData = system;
        // 50 is the cap of rank 1, so the usual player has nothing to recover.
        var usual = new { playerId = Me, rank = 1, missionEn = 50, missionEnLastRecoveryTime = Now };
        Update(new { playerMsg = Merged(player, usual) });
        // Has to come last: it takes the step time from the parameters and credits the player with
        // the points that fell due before the login.
        GameTimeManager.GetInstance().Init();
    }

    private static JsonObject Merged(object? changes, object usual)
    {
        var json = Json(usual);
        if (changes is null) return json;

        // A changed key replaces the usual one whole, nested objects included, and a null stays in
        // the object as null. The clone is needed because a `JsonNode` can have only one parent;
        // assigning it directly would throw.
        foreach (var (key, value) in Json(changes)) json[key] = value?.DeepClone();
        return json;
    }
}
