namespace Yorunami.Client;

/// <summary>A shown buff that keeps its holder's energy from filling. It fills again once no such buff is left.</summary>
public abstract class HoldingSkillBuff(BattleHero holder, BuffLogic buff) : ShownBuff(holder, buff)
{
    internal override void TakeHold()
    {
        if (!Holder.mUnitLogic.IsDead) Holder.mUnitLogic.status = UnitLogicActionStatus.BeingControlled;
    }

    internal override void LetGo()
    {
        if (!Holder.IsHeldStill && Holder.mUnitLogic.status == UnitLogicActionStatus.BeingControlled)
            Holder.mUnitLogic.status = UnitLogicActionStatus.Wait;
    }
}
