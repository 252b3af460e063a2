/*
 * Changes speed at each cast; Add also receives the negated total when the buff ends.
 */
namespace Yorunami.Client;

public sealed class SpeedBuffLogic(MAttachBuff record) : StatBuffLogic(record)
{
    protected override int BaseValue => mHeroLogic.unitData.speed;

    protected override void Add(int amount) => mHeroLogic.AddSpeed(amount);
}
