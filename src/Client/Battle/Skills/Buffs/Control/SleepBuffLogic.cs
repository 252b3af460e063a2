namespace Yorunami.Client;

/// <summary>Puts its holder to sleep. Damage wakes it.</summary>
public sealed class SleepBuffLogic(MAttachBuff record) : KnockOutBuffLogic(record)
{
    public override BattleResultItemType battleResultItemType => BattleResultItemType.SLEEP_BUFF;

    protected override BattleResultItemType EndReport => BattleResultItemType.REMOVE_SLEEP_BUFF;

    protected override bool Act(BattleTurnStatus? turn)
    {
        var manager = BattleManage.Running;
        var isPlayerChoosingForHolder = manager.Queue?.GetContextHero() == mHeroLogic;
        if (isPlayerChoosingForHolder) manager.ShowNextAttaker();

        // With its casts at their limit, the buff ends in the present count.
        if (turn is not null && turn.Hurts(mHeroLogic)) executeNum = mAttachBuff.workNumber;

        return true;
    }
}
