namespace Yorunami.Client;

// From a unit whose energy is full to an action that waits in line.
public abstract partial class BattleManage
{
    /// <summary>The actions that wait to run, the next one first.</summary>
    protected List<BattleItem> battleItemQueue { get; } = [];

    /// <summary>An action of this unit, other than a counter-attack, is in line.</summary>
    public virtual bool HasActionWaiting(UnitLogic unit) => Holds(battleItemQueue, unit);

    public void SetAutomaticAttacker(UnitLogic unitLogic)
    {
        if (unitLogic.provocationBuff is not null) unitLogic.SelectSkill(unitLogic.defaultSkillIndex);
        else if (battleData.isBossBattle) BattleLogic.RandomSkillBoss(unitLogic);
        else BattleLogic.RandomSkillNormal(unitLogic);
        SetSemiAutomaticAttacker(unitLogic);
    }

    public void SetSemiAutomaticAttacker(UnitLogic unitLogic)
    {
        SetSpecifieDefender(unitLogic);
        InitAttackerBattleItem(unitLogic);
    }

    /// <summary>
    /// The player's choice is complete: lines up the offered hero, or the union skill, and offers the next hero.
    /// </summary>
    public void SetActiveAttacker(UnitLogic unitLogic)
    {
        if ((isCombination ? unitLogic : Queue?.LineUpBattle()) is { } attacker) InitAttackerBattleItem(attacker);
        ShowAttaker();
    }

    public BattleItem CreateBattleItem(UnitLogic unitLogic, SkillLogic skillLogic, List<UnitLogic> unitLogicList)
    {
        var item = CreateBattleItem();
        item.attacker = unitLogic;
        item.attackerUseSkill = skillLogic;
        item.defenders = unitLogicList;
        return item;
    }

    /// <param name="isForce">Puts the action first.</param>
    public virtual void AttackLineUp(BattleItem battleItem, bool isForce)
    {
        if (isForce) InsertLineUp(battleItem);
        else battleItemQueue.Add(battleItem);
    }

    public virtual void InsertLineUp(BattleItem battleItem) => battleItemQueue.Insert(0, battleItem);

    protected static int SeedFromClock() => unchecked((int)Settings.NowTimeStamp);

    protected static bool Holds(List<BattleItem> line, UnitLogic unit) =>
        line.Exists(item => item.attacker == unit && item.isClearEnergy);

    protected virtual BattleItem CreateBattleItem() => new(SeedFromClock());

    /// <summary>Aims a hero's blow at the default target.</summary>
    protected virtual void SetSpecifieDefender(UnitLogic unitLogic)
    {
        if (unitLogic is HeroLogic { currentSkill: { TargetType: ESkillTargetType.RIVAL } skill }
            && battleContext.LivingDefaultTarget is { } target)
        {
            skill.AddSelectedTarget(target);
        }
    }

    private void InitAttackerBattleItem(UnitLogic unitLogic)
    {
        if (InitAttackerBattleItemLogic(unitLogic, unitLogic.currentSkill) is not { } item)
        {
            // The unit tries again behind its full bar: a resurrection waits until somebody falls.
            Log.Warning("<color=#00FF0F>没有目标</color>");
            BattleQueueManage.CancelUnitBattle(unitLogic);
            if (unitLogic is CombinationHeroLogic { currentSkill: { } skill }) FailUnionSkill(skill);
        }
        else if (unitLogic is CombinationHeroLogic)
        {
            InsertLineUp(item);
        }
        else
        {
            AttackLineUp(item, isForce: false);
        }
    }

    private BattleItem? InitAttackerBattleItemLogic(UnitLogic unitLogic, SkillLogic? skillLogic)
    {
        if (skillLogic is null) return null;
        var candidates = BattleLogic.GetTargets(unitLogic, skillLogic, isAll: false);
        var targets = BattleLogic.RandomTargets(unitLogic, skillLogic, candidates);
        return targets is null ? null : CreateBattleItem(unitLogic, skillLogic, targets);
    }

    private void FailUnionSkill(SkillLogic skill)
    {
        isCombination = false;
        EngineEventManager.Post(EngineEventType.BATTLE_COMBINEDSKILL_USE_FAIL, skill.skillData.mSkillData.id);
    }
}
