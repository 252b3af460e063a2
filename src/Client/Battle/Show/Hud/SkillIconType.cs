/*
 * Tells SkillManager.useSkill how to read its index: Combined means a union skill's id, the others
 * a position.
 */
namespace Yorunami.Client;

public enum SkillIconType
{
    Ordinary = 0,
    Skill = 1,
    Combined = 2,
}
