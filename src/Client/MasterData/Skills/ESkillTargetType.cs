namespace Yorunami.Client;

/// <summary>The side at which a skill is aimed.</summary>
public enum ESkillTargetType
{
    FRIEND = 1,
    RIVAL = 2,
    ONESELF = 3,
    DEATH_FRIEND = 4,
}
