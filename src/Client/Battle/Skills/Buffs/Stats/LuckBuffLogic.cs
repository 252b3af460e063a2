/*
 * Changes luck at each cast; the base class sums the amounts and reverses them at the end.
 */
namespace Yorunami.Client;

public sealed class LuckBuffLogic(MAttachBuff record) : StatBuffLogic(record)
{
    protected override int BaseValue => mHeroLogic.unitData.luck;

    protected override void Add(int amount) => mHeroLogic.AddLuck(amount);
}
