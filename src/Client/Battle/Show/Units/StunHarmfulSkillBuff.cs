namespace Yorunami.Client;

/// <summary>A shown stun: who comes round starts with an empty bar.</summary>
public sealed class StunHarmfulSkillBuff(BattleHero holder, BuffLogic buff) : ShownBuff(holder, buff)
{
    internal override void LetGo()
    {
        var unit = Holder.mUnitLogic;
        unit.ClearEnergy();
        if (!unit.IsDead && !Holder.IsHeldStill) unit.status = UnitLogicActionStatus.Wait;
    }
}
