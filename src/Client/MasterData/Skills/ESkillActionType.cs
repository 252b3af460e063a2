namespace Yorunami.Client;

/// <summary>How a boss treats a skill when it chooses its next one.</summary>
public enum ESkillActionType
{
    NONE = 0,
    FORCE = 1,
    CYCLE = 2,
    LIMIT = 3,
    BOOST = 4,
}
