namespace Yorunami.Client;

/// <summary>A passive skill. Its buffs are laid when a wave begins, always and not by chance.</summary>
public sealed class PassiveSkillLogic(SkillData skill) : EffectContainer
{
    private List<MAttachBuff>? m_effectLogics;

    public SkillData skillData { get; set; } = skill;

    public List<MAttachBuff> GetEffects() => m_effectLogics ??= skillData.GetAttachEffectList();

    public void SpellTo(BattleUnitStatus? attacker, BattleUnitStatus defender) => BuffPlacement.Lay(this, attacker, defender);
}
