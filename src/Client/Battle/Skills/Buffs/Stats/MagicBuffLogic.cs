/*
 * Changes magic at each cast, by an amount computed from the stat without discs and buffs.
 */
namespace Yorunami.Client;

public sealed class MagicBuffLogic(MAttachBuff record) : StatBuffLogic(record)
{
    protected override int BaseValue => mHeroLogic.unitData.magic;

    protected override void Add(int amount) => mHeroLogic.AddMagic(amount);
}
