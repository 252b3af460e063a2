namespace Yorunami.Client;

// While an action waits, its attacker may be stunned and its targets may die. So each action is checked before it runs.
public abstract partial class BattleManage
{
    /// <summary>The action that shall run: the given one, or another in its place, or null if none can.</summary>
    protected virtual BattleItem? CheckBattleItemStatus(BattleItem battleItem)
    {
        if (Queue is not { IsASideDefeated: false } || !PrepareToAct(battleItem)) return null;

        var item = UnderControl(battleItem);
        return item is null ? null : Aimed(item);
    }

    /// <summary>
    /// Returns whether the attacker can still act. If it has been stunned, its energy starts from 0 again. If it is still busy
    /// with another action, the buffs that act at a full energy bar count a turn.
    /// </summary>
    protected bool PrepareToAct(BattleItem item)
    {
        var attacker = item.attacker;
        if (attacker is CombinationHeroLogic union) return union.CheckSkillIsUse() && union.IsCanStrike(item.attackerUseSkill);

        // Despite its name, the status Stop means that an action of the unit is being carried out.
        var isStillActing = attacker.status == UnitLogicActionStatus.Stop;
        if (isStillActing)
        {
            // A buff that has already acted doesn't count this turn.
            attacker.CalculateUnitApFullBuffs(checkFirst: true);
            return false;
        }

        // A stunned unit loses its energy. A frozen or sleeping one has the status BeingControlled, and keeps it.
        if (attacker is { IsKnockedOut: true, IsDead: false, status: not UnitLogicActionStatus.BeingControlled })
            Queue?.SetUnitStatusWait(attacker);

        return !attacker.IsDead && !attacker.IsKnockedOut;
    }

    // A sealed or taunted unit can only use its ordinary attack. That needs another target than, for example, a healing skill.
    private BattleItem? UnderControl(BattleItem item)
    {
        var attacker = item.attacker;

        // This has to be asked first: the check counts a turn of the taunt, which may end it.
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
        return Rebuilt(item, attack, taunter ?? opponent);
    }

    // The action with a living target. In semi-automatic play that is the enemy whom the player has marked by now.
    private BattleItem? Aimed(BattleItem item)
    {
        var skill = item.attackerUseSkill;
        if (skill.skillData.skillType == ESkillType.RESURRECTION) return item.defenders.Count > 0 ? item : null;

        var followsDefaultTarget = battleOperationMode == EBattleOperationMode.SEMI_AUTOMATIC
            && item is { attacker: HeroLogic, ForcedTarget: null, defenders.Count: 1 }
            && skill.TargetType == ESkillTargetType.RIVAL;
        var first = followsDefaultTarget ? battleContext.defaultDefenderTagert : item.defenders.FirstOrDefault();
        if (first is null || first.IsDead) return Rebuilt(item, skill, ReplacementTarget(item));
        if (followsDefaultTarget)
        {
            item.defenders[0] = first;
            skill.AddSelectedTarget(first);
        }

        return item;
    }

    // The enemy whom the player has marked, if the action is for one of the enemies: an attack of a hero, or the help of another
    // enemy. For any other action this returns null, and the battle chooses a new target.
    private UnitLogic? ReplacementTarget(BattleItem item)
    {
        var isAgainstRivals = item.attackerUseSkill.TargetType == ESkillTargetType.RIVAL;
        var isForAnEnemy = item.attacker.IsFriendSide ? isAgainstRivals : !isAgainstRivals;
        if (!isForAnEnemy) return null;

        return battleContext.LivingDefaultTarget
            ?? (item.attacker.IsFriendSide ? enemyTroops.GetDefaultTarget()?.mUnitLogic : null);
    }

    private BattleItem? Rebuilt(BattleItem item, SkillLogic skill, UnitLogic? target)
    {
        skill.AddSelectedTarget(target);
        var rebuilt = InitAttackerBattleItemLogic(item.attacker, skill);
        rebuilt?.isClearEnergy = item.isClearEnergy;
        rebuilt?.ForcedTarget = item.ForcedTarget;
        return rebuilt;
    }
}
