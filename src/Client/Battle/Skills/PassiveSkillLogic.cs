namespace Yorunami.Client;

/// <summary>
/// A passive skill: its buffs are laid when a wave begins, without a roll. One that may act only so often does so once a wave,
/// even if its unit falls and rises.
/// </summary>
public sealed class PassiveSkillLogic(SkillData skill) : EffectContainer
{
    private List<MAttachBuff>? m_effectLogics;

    public SkillData skillData { get; set; } = skill;

    public List<MAttachBuff> GetEffects() => m_effectLogics ??= skillData.GetAttachEffectList();

    public void SpellTo(BattleUnitStatus? attacker, BattleUnitStatus defender) => 
        BuffPlacement.Lay(GetEffects().Except(defender.unitLogic.SpentBuffs), attacker, defender);
}
