namespace Yorunami.Client.Tests;

/// <summary>
/// The base of tests of widgets that show units, with the game's own tables and templates and a player who is logged in.
/// </summary>
public abstract class UnitWidgetTest : WidgetTest
{
    /// <summary>
    /// The master ids of three units. Minamo has five stars, the element of water and the first race, Homura five stars, fire and
    /// the fourth race, and Hokuto three stars and fire.
    /// </summary>
    protected const int Minamo = BattleSetUp.Minamo, Homura = 100711, Hokuto = BattleSetUp.Hokuto;

    protected const int Food = 100111, Daruma = 100411;

    private int lastUnitId;

    protected UnitWidgetTest()
    {
        LoadGameContent();
        InstallPacked("Game/Unit/UIPrefab");
        BattleSetUp.LogIn();
    }

    protected static PlayerData Player => DataManage.Player;

    /// <summary>Returns a list that collects the names of these events whenever they are raised from now on.</summary>
    protected static List<string> Hear(params string[] names)
    {
        List<string> heard = [];
        foreach (var name in names) EngineEventManager.GetInstance().AddEventListener(name, e => heard.Add(e.eventType));
        return heard;
    }

    protected static void PutInTeam(UserUnitData unit, int number = 0) => UnitTeamManager.GetInstance().unitPVETeamList.Add(
        new UserUnitTeamData { team = { number = number }, details = [new TeamMemberData { unitId = unit.unitId }] });

    protected UserUnitData Unit(int master, int level = 1)
    {
        var unit = new UserUnitData { unitId = ++lastUnitId, lv = level };
        unit.SetMUnitID(master);
        return unit;
    }
}
