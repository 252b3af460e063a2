namespace Yorunami.Client;

/// <summary>Its holder sleeps; damage wakes it.</summary>
public sealed class SleepBuffLogic(MAttachBuff record) : KnockOutBuffLogic(record)
{
    public override BattleResultItemType battleResultItemType => BattleResultItemType.SLEEP_BUFF;

    protected override BattleResultItemType EndReport => BattleResultItemType.REMOVE_SLEEP_BUFF;

    protected override bool Act(BattleTurnStatus? turn)
    {
        var manager = BattleManage.Running;
        if (manager.Queue?.GetContextHero() == mHeroLogic) manager.ShowNextAttaker();
        if (turn is not null && turn.Hurts(mHeroLogic)) executeNum = mAttachBuff.workNumber;

        return true;
    }
}
