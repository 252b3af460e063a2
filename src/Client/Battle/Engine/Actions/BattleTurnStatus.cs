namespace Yorunami.Client;

/// <summary>
/// A blow of an attacker on one defender, while it is computed. The buffs of both can change its numbers.
/// </summary>
public sealed class BattleTurnStatus(BattleContext context, BattleItem item, UnitLogic target)
{
    public BattleContext battleContext { get; } = context;
    public BattleItem battleItem { get; } = item;
    public UnitLogic attacker { get; } = item.attacker;
    public UnitLogic defender { get; } = target;
    public BattleUnitStatus battleAttackerStatus { get; } = new(item.attacker);
    public BattleUnitStatus battleDefenderStatus { get; } = new(target);

    /// <summary>The change of the defender's HP: negative is damage, positive is healing.</summary>
    public int damage { get; set; }

    /// <summary>
    /// The HP that the attacker loses because a buff of the defender strikes back, as a negative number. Otherwise 0.
    /// </summary>
    public int reboundDamage { get; set; }

    public bool isSelf => attacker == defender;

    public SkillData Skill => battleItem.attackerUseSkill.skillData;

    public bool Hurts(UnitLogic unit) => unit == defender && damage < 0;
}
