namespace Yorunami.Client;

// While an action waits, its attacker may be stunned and its targets may die. So each action is checked before it runs.
public abstract partial class BattleManage
{
    /// <summary>
    /// Returns the action that shall run: the given one or another in its place. If none can run, this is null.
    /// </summary>
    protected virtual BattleItem? CheckBattleItemStatus(BattleItem battleItem)
    {
        if (Queue is null || Queue.IsASideDefeated) return null;

        var canAct = PrepareToAct(battleItem);
        var item = canAct ? ApplyControl(battleItem) : null;
        return item is null ? null : Aim(item);
    }

    /// <summary>
    /// Returns whether the attacker can still act. If it has been stunned, its energy starts from 0 again. If it is still
    /// carrying out another action, it misses this turn.
    /// </summary>
    protected bool PrepareToAct(BattleItem item)
    {
        var attacker = item.attacker;

        if (attacker is CombinationHeroLogic union) return union.CheckSkillIsUse() && union.IsCanStrike(item.attackerUseSkill);

        if (attacker.IsActing)
        {
            // The missed turn counts for the buffs that act at a full energy bar, unless they have acted before.
            attacker.CalculateUnitApFullBuffs(onlyNewBuffs: true);
            return false;
        }

        // A frozen or sleeping unit is knocked out too, but has the status BeingControlled, and keeps its energy.
        var isStunned = attacker is { IsKnockedOut: true, IsDead: false, status: not UnitLogicActionStatus.BeingControlled };
        if (isStunned) Queue?.SetUnitStatusWait(attacker);

        return !attacker.IsDead && !attacker.IsKnockedOut;
    }

    // A sealed or taunted unit can only use its ordinary attack. So its action becomes an ordinary attack: on the unit that has
    // taunted it or, without a taunt, on an opponent.
    private BattleItem? ApplyControl(BattleItem item)
    {
        var attacker = item.attacker;

        // The taunter has to be noted before the check, because the check may count a turn of the taunt and so end the taunt.
        var taunter = attacker.Taunter;
        var verdict = BattleQueueManage.CheckControlBuff(attacker);
        if (verdict is not (ControlVerdict.Sealed or ControlVerdict.Taunted)) return item;
        Log.Warning(attacker.unitUIName, verdict == ControlVerdict.Sealed
            ? "已在队列中的魔灵执行了强制使用普通技能的逻辑"
            : "已在队列中的魔灵被嘲讽执行了强制使用普通技能并且改变目标的逻辑");
        if (attacker.GetSkill(attacker.defaultSkillIndex) is not { } attack)
        {
            Log.Warning(attacker.unitUIName, "这货居然连普通攻击都没有");
            return null;
        }

        item.ForcedTarget = taunter;
        var opponent = item.defenders.Find(unit => unit.IsFriendSide != attacker.IsFriendSide);
        return Rebuild(item, attack, taunter ?? opponent);
    }

    // Gives the action a living target. In semi-automatic mode, a hero's attack on one enemy goes to the enemy whom the player
    // has marked last.
    private BattleItem? Aim(BattleItem item)
    {
        var skill = item.attackerUseSkill;
        if (skill.skillData.skillType == ESkillType.RESURRECTION) return item.defenders.Count > 0 ? item : null;

        var followsDefaultTarget = battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC
            && item is { attacker: HeroLogic, ForcedTarget: null, defenders.Count: 1 }
            && skill.TargetType == ESkillTargetType.RIVAL;
        var target = followsDefaultTarget ? battleContext.defaultDefenderTagert : item.defenders.FirstOrDefault();
        if (target is null || target.IsDead) return Rebuild(item, skill, ReplacementTarget(item));
        if (followsDefaultTarget)
        {
            item.defenders[0] = target;
            skill.AddSelectedTarget(target);
        }

        return item;
    }

    // The new target of an action whose target has died, or null if the battle shall choose one. The enemy whom the player has
    // marked takes the place of any dead enemy. By an old rule of the game, this is so even if an enemy was going to help the
    // dead one.
    private UnitLogic? ReplacementTarget(BattleItem item)
    {
        var isHero = item.attacker.IsFriendSide;
        var isAttack = item.attackerUseSkill.TargetType == ESkillTargetType.RIVAL;
        var wasTargetAnEnemy = isHero == isAttack;
        if (!wasTargetAnEnemy) return null;
        if (battleContext.LivingDefaultTarget is { } marked) return marked;

        return isHero ? enemyTroops.GetDefaultTarget()?.mUnitLogic : null;
    }

    private BattleItem? Rebuild(BattleItem item, SkillLogic skill, UnitLogic? target)
    {
        skill.AddSelectedTarget(target);
        var rebuilt = InitAttackerBattleItemLogic(item.attacker, skill);
        rebuilt?.isClearEnergy = item.isClearEnergy;
        rebuilt?.ForcedTarget = item.ForcedTarget;
        return rebuilt;
    }
}
