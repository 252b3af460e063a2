/*
 * Adds one check to SkillLogic: a passive skill is logged, yet construction completes.
 */
namespace Yorunami.Client;

public sealed class ActiveSkillLogic : SkillLogic
{
    public ActiveSkillLogic(UnitLogic owner, SkillData skill) : base(owner, skill)
    {
        if (skill.mSkillData is MPassiveSkill) Log.Err("_skillData.mSkillData not is MActiveSkill");
    }
}
