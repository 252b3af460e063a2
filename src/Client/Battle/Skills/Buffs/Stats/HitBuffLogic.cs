/*
 * Changes hit at each cast; two casts of +5 end with one Add(-10).
 */
namespace Yorunami.Client;

public sealed class HitBuffLogic(MAttachBuff record) : StatBuffLogic(record)
{
    protected override int BaseValue => mHeroLogic.unitData.hit;

    protected override void Add(int amount) => mHeroLogic.AddHit(amount);
}
