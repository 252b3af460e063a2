namespace Yorunami.Client;

/// <summary>Heals its holder at each cast, by a share of the maximum HP that the unit has without discs and buffs.</summary>
public sealed class AutoReplayHpBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        // Poison may have killed the holder in this same step, and healing brings nobody back.
        if (mHeroLogic.IsDead) return false;
        ChangeHolderHp(ValueOf(mHeroLogic.unitData.maxHp), turn);
        return true;
    }
}
