namespace Yorunami.Client;

/// <summary>Brings its holder back to life: at once when it is laid on a dead unit, else after the unit's next death.</summary>
public sealed class ResurrectionBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    public override void Install(BattleUnitStatus? attacker, BattleUnitStatus defender)
    {
        base.Install(attacker, defender);
        Cast(turn: null);
    }

    protected override bool Act(BattleTurnStatus? turn)
    {
        if (!mHeroLogic.IsDead) return false;
        Report(BattleResultItemType.RESURRECTION, turn);
        BattleManage.Running.UnitAddHP(mHeroLogic, Math.Max(ValueOf(mHeroLogic.unitData.maxHp), 1));
        mHeroLogic.StartWaiting();
        return true;
    }
}
