namespace Yorunami.Client;

/// <summary>A shown stun. At its end the holder's energy starts from 0 again.</summary>
public sealed class StunHarmfulSkillBuff(BattleHero holder, BuffLogic buff) : ShownBuff(holder, buff)
{
    internal override void LetGo()
    {
        var unit = Holder.mUnitLogic;
        unit.ClearEnergy();
        if (!Holder.IsHeldStill) unit.WaitForNextTurn();
    }
}
