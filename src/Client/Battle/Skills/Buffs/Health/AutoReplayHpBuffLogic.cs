namespace Yorunami.Client;

/// <summary>Heals a share of the base maximum HP at each cast.</summary>
public sealed class AutoReplayHpBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        // Poison may have been quicker in this step, and a healed corpse stays dead.
        if (mHeroLogic.IsDead) return false;
        ChangeHolderHp(ValueOf(mHeroLogic.unitData.maxHp), turn);
        return true;
    }
}
