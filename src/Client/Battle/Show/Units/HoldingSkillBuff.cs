namespace Yorunami.Client;

/// <summary>A shown buff that keeps its holder's energy from filling.</summary>
public abstract class HoldingSkillBuff(BattleHero holder, BuffLogic buff) : ShownBuff(holder, buff)
{
    internal override void TakeHold() => Holder.mUnitLogic.Hold();

    internal override void LetGo()
    {
        if (!Holder.IsHeldStill) Holder.mUnitLogic.Release();
    }
}
