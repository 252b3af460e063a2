namespace Yorunami.Client;

/// <summary>The kinds of icon on the skill bar.</summary>
public enum SkillIconType
{
    Ordinary = 0,
    Skill = 1,
    Combined = 2,
}
