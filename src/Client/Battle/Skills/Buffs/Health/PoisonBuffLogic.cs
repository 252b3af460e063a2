namespace Yorunami.Client;

/// <summary>Takes a share of the maximum HP at each cast.</summary>
public sealed class PoisonBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        ChangeHolderHp(ValueOf(mHeroLogic.hpForEffects), turn);
        return true;
    }
}
