namespace Yorunami.Client;

/// <summary>
/// Lets its holder strike back at an opponent with the ordinary attack, before all waiting actions and at no cost in energy.
/// </summary>
public sealed class CounterAttckBuffLogic(MAttachBuff record) : BuffLogic(record)
{
    protected override bool Act(BattleTurnStatus? turn)
    {
        if (turn is null || turn.attacker.IsFriendSide == mHeroLogic.IsFriendSide) return false;

        // In PVP the holder's own client sends the answer as a command.
        var manager = BattleManage.Running;
        if (!manager.IsDecidedElsewhere(mHeroLogic)) Answer(manager, turn.attacker);

        return true;
    }

    private void Answer(BattleManage manager, UnitLogic opponent)
    {
        var attack = mHeroLogic.GetSkill(mHeroLogic.defaultSkillIndex);
        if (attack is null || opponent.StrikeBackTarget is not { } target) return;

        var item = manager.CreateBattleItem(mHeroLogic, attack, [target]);
        item.isClearEnergy = false;
        manager.AttackLineUp(item, isForce: true);
    }
}
