namespace Yorunami.Client;

/// <summary>
/// A skill that has been chosen for one action. It knows its target and lays the skill's buffs, but deals no damage.
/// </summary>
public abstract class SkillLogic(UnitLogic owner, SkillData skill) : EffectContainer
{
    private List<MAttachBuff>? m_effectLogics;

    public SkillData skillData { get; set; } = skill;

    public UnitLogic mUnitLogic { get; set; } = owner;

    public UnitLogic? selectedTarget { get; set; }

    public List<SkillLogic> childSkills { get; set; } =
        [.. skill.childSkillDatas.Select(child => new ActiveSkillLogic(owner, child))];

    public ESkillTargetType TargetType => skillData.mSkillData.targetType;

    public void SetUseSkill() => mUnitLogic.SetUseSkill(skillData);

    public void AddSelectedTarget(UnitLogic? unit) => selectedTarget = unit;

    public List<MAttachBuff> GetEffects() => m_effectLogics ??= skillData.GetAttachEffectList();

    public void SpellTo(BattleUnitStatus attacker, BattleUnitStatus defender, SeededRandom rolls)
    {
        if (BuffLogic.IsBuffInstallRate(skillData.mSkillData, rolls)) BuffPlacement.Lay(this, attacker, defender);
    }

    /// <summary>Lets each child skill choose its targets and lay its buffs on them.</summary>
    public void CalculateAttackerChildSkill(BattleUnitStatus attacker, SeededRandom rolls)
    {
        foreach (var child in childSkills)
        {
            var candidates = BattleLogic.GetTargets(mUnitLogic, child, isAll: false);
            if (candidates.Count == 0) continue;

            // The child skill goes to the same target as this skill, if the target is on the side for which the child skill is
            // meant.
            var isSameSide = selectedTarget?.IsFriendSide == candidates[0].IsFriendSide;
            var followsParent = isSameSide && child.TargetType != ESkillTargetType.ONESELF;
            child.AddSelectedTarget(followsParent ? selectedTarget : candidates[0]);

            // The selected target, and as many others as the child skill's range allows.
            var targets = BattleLogic.RandomTargets(mUnitLogic, child, candidates, rolls.Next);
            if (targets is null) continue;
            foreach (var target in targets) child.SpellTo(attacker, new BattleUnitStatus(target), rolls);
        }
    }

    /// <summary>Lets the skill's buffs act on a unit once, without staying on it.</summary>
    public void PublicCast(BattleTurnStatus turn, BattleUnitStatus unit)
    {
        if (!BuffLogic.IsBuffInstallRate(skillData.mSkillData, GameRandom.GetBattleCalculateRandom())) return;
        foreach (var buff in GetEffects().Select(BuffFactory.Create).OfType<BuffLogic>())
        {
            buff.mHeroLogic = unit.unitLogic;
            buff.PublicCast(turn);
        }
    }

    public override string ToString() => skillData.mSkillData.name;
}
