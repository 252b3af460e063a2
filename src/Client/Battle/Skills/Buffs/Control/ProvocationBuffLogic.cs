namespace Yorunami.Client;

/// <summary>A taunt: its holder can only attack the taunter, and only with the ordinary attack.</summary>
public sealed class ProvocationBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    /// <summary>
    /// The taunter, or null when a passive skill laid the taunt. Without a taunter, the holder can attack any opponent.
    /// </summary>
    public UnitLogic? targetUnitLogic { get; private set; }

    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        mHeroLogic.provocationBuff = this;
        mHeroLogic.DisableSkill(isSealed: true, isDisableAttack: false);
        targetUnitLogic = attacker?.unitLogic.StrikeBackTarget;
    }

    protected override bool Act(BattleTurnStatus? turn)
    {
        // The taunt acts when its holder is about to choose an action, and not during a blow.
        if (turn is not null) return false;
        if (targetUnitLogic is not null)
        {
            Log.Warning("执行嘲讽Buff ：", targetUnitLogic.unitData.name);
            mHeroLogic.SelectSkill(mHeroLogic.defaultSkillIndex);
            mHeroLogic.currentSkill?.AddSelectedTarget(targetUnitLogic);
        }

        return true;
    }

    protected override void Undo(BattleTurnStatus? turn)
    {
        mHeroLogic.provocationBuff = null;
        mHeroLogic.DisableSkill(isSealed: false, isDisableAttack: false);
    }
}
