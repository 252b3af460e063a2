/*
 * Changes attack at each cast; percentages refer to the base attack, so casts don't compound.
 */
namespace Yorunami.Client;

public sealed class AttackBuffLogic(MAttachBuff record) : StatBuffLogic(record)
{
    protected override int BaseValue => mHeroLogic.unitData.attack;

    protected override void Add(int amount) => mHeroLogic.AddAttack(amount);
}
