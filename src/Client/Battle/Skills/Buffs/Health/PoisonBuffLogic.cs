namespace Yorunami.Client;

/// <summary>Hurts its holder at each cast, by a share of the holder's maximum HP.</summary>
public sealed class PoisonBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        ChangeHolderHp(ValueOf(mHeroLogic.hpForEffects), turn);
        return true;
    }
}
