namespace Yorunami.Client;

/// <summary>Leaves its holder only the ordinary attack.</summary>
public sealed class SealBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        mHeroLogic.DisableSkill(isSealed: true, isDisableAttack: false);
        return true;
    }

    protected override void Undo(BattleTurnStatus? turn)
    {
        // Each cast has put one more seal on the skills.
        for (var seal = 0; seal < executeNum; seal++) mHeroLogic.DisableSkill(isSealed: false, isDisableAttack: false);
    }
}
