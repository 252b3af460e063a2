namespace Yorunami.Client;

// Makes an action for each unit whose energy is full, and keeps the actions that wait for their turn.
public abstract partial class BattleManage
{
    protected List<BattleItem> battleItemQueue { get; } = [];

    public virtual bool HasActionWaiting(UnitLogic unit) => HasActionOf(unit, battleItemQueue);

    /// <summary>Chooses a skill and a target for the unit, and lines up the action.</summary>
    public void SetAutomaticAttacker(UnitLogic unitLogic)
    {
        // A taunted unit can use only its ordinary attack.
        if (unitLogic.provocationBuff is not null) unitLogic.SelectSkill(unitLogic.defaultSkillIndex);
        else if (battleData.isBossBattle) BattleLogic.RandomSkillBoss(unitLogic);
        else BattleLogic.RandomSkillNormal(unitLogic);
        SetSemiAutomaticAttacker(unitLogic);
    }

    /// <summary>Chooses a target for the skill that is selected for the unit, and lines up the action.</summary>
    public void SetSemiAutomaticAttacker(UnitLogic unitLogic)
    {
        SetSpecifieDefender(unitLogic);
        InitAttackerBattleItem(unitLogic);
    }

    /// <summary>
    /// Called when the player has chosen a skill and its target: lines up the action of the hero whose turn it is, or the
    /// union skill, and lets the player choose for the next hero.
    /// </summary>
    /// <param name="unitLogic">The user of the union skill. For any other skill this has no effect.</param>
    public void SetActiveAttacker(UnitLogic unitLogic)
    {
        var attacker = isCombination ? unitLogic : Queue?.LineUpBattle();
        if (attacker is not null) InitAttackerBattleItem(attacker);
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

    public virtual void AttackLineUp(BattleItem battleItem, bool isForce)
    {
        if (isForce) InsertLineUp(battleItem);
        else battleItemQueue.Add(battleItem);
    }

    public virtual void InsertLineUp(BattleItem battleItem) => battleItemQueue.Insert(0, battleItem);

    protected static int SeedFromClock() => unchecked((int)Settings.NowTimeStamp);

    protected static bool HasActionOf(UnitLogic unit, List<BattleItem> actions) =>
        actions.Exists(item => item.attacker == unit && !item.IsCounterAttack);

    protected virtual BattleItem CreateBattleItem() => new(SeedFromClock());

    /// <summary>Aims a hero's attack at the enemy whom the player has marked.</summary>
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
            // The unit keeps its energy and tries again. So a skill that raises the dead waits until somebody is dead.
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
}
