namespace Yorunami.Client;

/// <summary>
/// A shown stun. Meanwhile the holder's energy goes on filling, because a stun counts a turn at each full energy bar.
/// </summary>
public sealed class StunHarmfulSkillBuff(BattleHero holder, BuffLogic buff) : ShownBuff(holder, buff)
{
    internal override void LetGo()
    {
        var unit = Holder.mUnitLogic;
        unit.ClearEnergy();
        if (!Holder.IsHeldStill) unit.WaitForNextTurn();
    }
}
