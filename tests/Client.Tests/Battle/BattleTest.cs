using System.Text.Json.Nodes;

namespace Yorunami.Client.Tests;

/// <summary>
/// The base of tests that play a story battle between plain units. These have 1,000 HP, attack 100, speed 100, no guard, luck or
/// element, and one blow that always hits. Both sides are held back, so only what the test orders happens.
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
        unit.maxHp = PlainHp;
        unit.attack = 100;
        unit.magic = 100;
        unit.speed = 100;
        unit.hit = 100;
        unit.guard = 0;
        unit.luck = 0;
        unit.elementalType = EElementalType.unknown;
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

    /// <summary>Gives the holder a buff, as a skill of the caster would.</summary>
    protected static void Lay(MAttachBuff buff, UnitLogic holder, UnitLogic? caster = null) =>
        new PassiveSkillLogic(new SkillData(Rows.Skill(buffs: buff), 0, EElementalType.unknown))
            .SpellTo(caster is null ? null : new BattleUnitStatus(caster), new BattleUnitStatus(holder));

    /// <summary>Starts a battle with so many heroes, so many waves, and so many enemies in each wave.</summary>
    /// <param name="change">Changes the records of <see cref="Data"/> before the fighters are made from them.</param>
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

    /// <summary>Starts the battle that <see cref="Data"/> describes, and plays until its first wave begins.</summary>
    protected void Open(Action<SceneObject>? equip = null)
    {
        Battle = new HeadlessBattle(Host, equip);
        Battle.Until(() => Manager is PVPBattleManage { Queue: not null } or { Queue: not null, gamePause: false });
        Manager.battleShow!.ActionStarted += action => Shown.Add(action.Item);
    }

    /// <summary>Adds an action to those that wait for their turn. The first target counts as the one that was selected.</summary>
    protected BattleItem LineUp(UnitLogic attacker, MSkillData skill, params UnitLogic[] targets)
    {
        var instance = new SkillData(skill, 0, attacker.elementalType);
        var logic = new ActiveSkillLogic(attacker, instance) { selectedTarget = targets[0] };
        var item = Manager.CreateBattleItem(attacker, logic, [.. targets]);
        Manager.AttackLineUp(item, isForce: false);
        return item;
    }

    /// <summary>Lets a unit act, and plays until the action has been shown.</summary>
    protected BattleItem Act(UnitLogic attacker, MSkillData skill, params UnitLogic[] targets)
    {
        LineUp(attacker, skill, targets);
        return NextAction();
    }

    /// <summary>Plays until the next action has been shown, and returns it.</summary>
    protected BattleItem NextAction()
    {
        var before = Shown.Count;
        Battle.Until(() => Shown.Count > before && Manager.Enabled, seconds: 30);
        return Shown[before];
    }

    protected BattleHero ViewOf(UnitLogic unit) => (BattleHero)Manager.allUnitTroops[unit.unitUIName];
}
