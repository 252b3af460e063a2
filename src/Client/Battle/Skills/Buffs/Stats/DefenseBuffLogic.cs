/*
 * Changes guard at each cast; a debuff's negative value lowers it until the end.
 */
namespace Yorunami.Client;

public sealed class DefenseBuffLogic(MAttachBuff record) : StatBuffLogic(record)
{
    protected override int BaseValue => mHeroLogic.unitData.guard;

    protected override void Add(int amount) => mHeroLogic.AddGuard(amount);
}
