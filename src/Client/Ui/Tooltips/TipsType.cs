/*
 * Names the kinds of tooltip, with values counting up from 0.
 */
namespace Yorunami.Client;

public enum TipsType
{
    Ordinary,
    Skill,
    Item,
    CombinedSkill,
    CombinedSkillShowUnit,
    Disk,
}
