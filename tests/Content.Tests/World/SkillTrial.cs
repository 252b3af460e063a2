namespace Yorunami.Content.Tests;

/// <summary>
/// A real battle in which units only do what the test tells them. Nobody misses or hits critically, and all have half of their
/// HP.
/// </summary>
internal sealed class SkillTrial : IDisposable
{
    /// <summary>The highest HP of every unit.</summary>
    public const int MaxHp = 100_000;

    private const int QuestWithThreeEnemies = 110305;

    private readonly HeadlessHost host;
    private readonly List<BattleItem> actions = [];

    /// <param name="passive">The leader's passive skill. Nobody else has any.</param>
    public SkillTrial(HeadlessHost host, IEnumerable<int> masterIds, MPassiveSkill? passive = null)
    {
        this.host = host;
        BattleSetUp.Quest(QuestWithThreeEnemies, BattleSetUp.Team(level: 20, masterIds));
        foreach (var record in BattleData.GetInstance().friends.Concat(BattleData.GetInstance().enemys!))
        {
            record.skills = [.. record.skills.OfType<MActiveSkill>()];
            if (record.isLeader && passive is not null) record.skills.Add(passive);
            record.maxHp = MaxHp;
            record.luck = 0;
            record.hit = 1000;
        }

        Battle = new HeadlessBattle(host).Begin();
        Battle.Manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        Hold(true);
        foreach (var unit in Battle.Heroes.Concat(Battle.Enemies)) unit.AddHP(MaxHp / 2 - unit.hp);
        Battle.Manager.battleShow!.ActionStarted += action => actions.Add(action.Item);
        host.StepFrames(3);
    }

    public HeadlessBattle Battle { get; }
    public UnitLogic Hero => Battle.Heroes[0];
    public UnitLogic Enemy => Battle.Enemies[0];

    /// <summary>All that has been done in the battle.</summary>
    public IReadOnlyList<BattleItem> Actions => actions;

    /// <summary>Keeps both sides from acting by themselves, or lets them.</summary>
    public void Hold(bool isHeld)
    {
        Battle.Manager.Queue!.heroPause = isHeld;
        Battle.Manager.Queue.monsterPause = isHeld;
    }

    /// <summary>Lets time pass.</summary>
    public void Pass(double seconds) => host.StepFrames((int)(seconds / HeadlessHost.FrameLength));

    /// <summary>Uses a skill, and waits until its effects have begun.</summary>
    /// <param name="target">The target, or null to let the battle choose one as in automatic mode.</param>
    public BattleItem Use(UnitLogic user, MSkillData record, UnitLogic? target = null)
    {
        var skill = new ActiveSkillLogic(user, new SkillData(record, 0, user.elementalType));
        var candidates = BattleLogic.GetTargets(user, skill, isAll: false);
        var targets = target is null ? BattleLogic.RandomTargets(user, skill, candidates)! : [target];
        var item = Battle.Manager.CreateBattleItem(user, skill, targets);
        Battle.Manager.AttackLineUp(item, isForce: false);
        return Landed(() => item);
    }

    /// <summary>Fires a union skill, and waits until its effects have begun.</summary>
    public BattleItem Fire(MUnionSkill union)
    {
        Battle.Manager.FriendUnion!.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        SkillManager.GetInstance().useSkill(union.id, SkillIconType.Combined, null);
        return Landed(actions.LastOrDefault);
    }

    /// <summary>Has a unit use its first skill, the ordinary attack.</summary>
    /// <returns>The change of the target's HP.</returns>
    public int Strike(UnitLogic attacker, UnitLogic target)
    {
        var before = target.hp;
        Use(attacker, attacker.unitData.skills[0], target);
        return target.hp - before;
    }

    /// <summary>Puts an effect on a unit without a skill: the first one of this name that lasts for a time.</summary>
    public static void Lay(string name, UnitLogic unit, UnitLogic? by = null) =>
        Lay([MasterDataManage.All<MAttachBuff>().First(buff => buff.name == name && buff.startIsShowName)], unit, by);

    /// <summary>Puts these effects on a unit without a skill.</summary>
    public static void Lay(List<MAttachBuff> buffs, UnitLogic unit, UnitLogic? by = null) =>
        BuffPlacement.Lay(new Bundle(buffs), by is null ? null : new BattleUnitStatus(by), new BattleUnitStatus(unit));

    /// <summary>Whether an effect of this name is on the unit.</summary>
    public static bool Carries(UnitLogic unit, string name) => unit.GetAllBuffs().Exists(buff => buff.mAttachBuff.name == name);

    public void Dispose() => Battle.Dispose();

    // Waits until a skill has been used and its effects have begun.
    private BattleItem Landed(Func<BattleItem?> item)
    {
        Battle.Until(() => item() is { isSkillSpell: true }, seconds: 20);
        host.StepFrames(3);
        return item()!;
    }

    private sealed record Bundle(List<MAttachBuff> Buffs) : EffectContainer
    {
        public List<MAttachBuff> GetEffects() => Buffs;
    }
}
