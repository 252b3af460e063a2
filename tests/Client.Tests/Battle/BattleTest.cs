using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>
/// A story battle between plain units: 1,000 HP, attack 100, speed 100, no guard, luck or element, and one blow that always
/// hits. Both sides are held until a test lets them go, so nothing happens but what it orders.
/// </summary>
public abstract class BattleTest : ClientTest
{
    protected const int PlainHp = 1000;
    protected const double BarSeconds = 5.12;

    private const int QuestId = 110101;

    protected BattleTest()
    {
        BattleSetUp.LoadTables();
        BattleSetUp.LogIn();
        MyPageManager.GetInstance().Chosen = BattleSetUp.ChoiceOf(QuestId);
    }

    protected HeadlessBattle Battle { get; private set; } = null!;

    protected BattleManage Manager => Battle.Manager;

    protected BattleQueueManage Queue => Manager.Queue!;

    protected List<UnitLogic> Heroes => Battle.Heroes;

    protected List<UnitLogic> Enemies => Battle.Enemies;

    protected UnitLogic Hero => Heroes[0];

    protected UnitLogic Enemy => Enemies[0];

    protected BattleEnding? Ending => ((SilentCanvas)Battle.Hud.Canvas).Ending;

    /// <summary>The actions that have been shown, in order.</summary>
    protected List<BattleItem> Shown { get; } = [];

    protected static BattleData Data => BattleData.GetInstance();

    public override void Dispose()
    {
        var errors = Host.Errors.ToList();
        base.Dispose();
        Assert.Empty(errors);
    }

    protected static void MakePlain(UserUnitData unit)
    {
        (unit.maxHp, unit.attack, unit.magic, unit.speed, unit.hit) = (PlainHp, 100, 100, 100, 100);
        (unit.guard, unit.luck, unit.elementalType) = (0, 0, EElementalType.unknown);
        unit.skills = [Rows.Blow()];
    }

    protected static JsonObject Wave(int number, int enemies) => new()
    {
        ["index"] = number,
        ["enemys"] = new JsonArray([.. Enumerable.Range(1, enemies).Select(EnemyAt)]),
        ["subBosses"] = null,
        ["boss"] = null,
        ["treasureBox"] = null,
    };

    protected static JsonObject QuestOf(params IEnumerable<JsonObject> waves) =>
        new() { ["questId"] = QuestId, ["friendUnit"] = null, ["waves"] = new JsonArray([.. waves]) };

    protected static JsonObject EnemyAt(int index) =>
        new() { ["index"] = index, ["mEnemyId"] = 60001, ["dropGold"] = 0, ["killExp"] = 0 };

    /// <summary>Lays a buff as a skill of the caster would.</summary>
    protected static void Lay(MAttachBuff buff, UnitLogic holder, UnitLogic? caster = null) =>
        new PassiveSkillLogic(new SkillData(Rows.Skill(buffs: buff), 0, EElementalType.unknown))
            .SpellTo(caster is null ? null : new BattleUnitStatus(caster), new BattleUnitStatus(holder));

    /// <param name="change">Changes the records of <see cref="Data"/> before the fighters are made of them.</param>
    protected void Start(int heroes = 1, int enemies = 1, int waves = 1, Action? change = null, Action<SceneObject>? equip = null)
    {
        var team = BattleSetUp.Team(1, new[] { BattleSetUp.Minamo, BattleSetUp.Hokuto, BattleSetUp.Chirin }.Take(heroes));
        var quest = QuestOf(Enumerable.Range(1, waves).Select(number => Wave(number, enemies)));
        Data.NPCDecode(quest, team, BattleSetUp.UnionSkillsOf(team));
        Data.friends.Concat(Data.enemys!).ToList().ForEach(MakePlain);
        change?.Invoke();
        Open(equip);
        Queue.heroPause = Queue.monsterPause = true;
    }

    /// <summary>Opens the battle that has been set up, and plays until its first wave begins.</summary>
    protected void Open(Action<SceneObject>? equip = null)
    {
        Battle = new HeadlessBattle(Host, equip);
        Battle.Until(() => Manager is PVPBattleManage { Queue: not null } or { Queue: not null, gamePause: false });
        Manager.battleShow!.ActionStarted += action => Shown.Add(action.Item);
    }

    /// <summary>Puts an action in line. Its first target is the selected one.</summary>
    protected BattleItem LineUp(UnitLogic attacker, MSkillData skill, params UnitLogic[] targets)
    {
        var instance = new SkillData(skill, 0, attacker.elementalType);
        var logic = new ActiveSkillLogic(attacker, instance) { selectedTarget = targets[0] };
        var item = Manager.CreateBattleItem(attacker, logic, [.. targets]);
        Manager.AttackLineUp(item, isForce: false);
        return item;
    }

    /// <summary>Lets a unit act, and plays to the end of the show.</summary>
    protected BattleItem Act(UnitLogic attacker, MSkillData skill, params UnitLogic[] targets)
    {
        LineUp(attacker, skill, targets);
        return NextAction();
    }

    /// <summary>Plays to the end of the next action's show.</summary>
    protected BattleItem NextAction()
    {
        var before = Shown.Count;
        Battle.Until(() => Shown.Count > before && Manager.Enabled, seconds: 30);
        return Shown[before];
    }

    protected BattleHero ViewOf(UnitLogic unit) => (BattleHero)Manager.allUnitTroops[unit.unitUIName];
}
