namespace Yorunami.Client;

/// <summary>What must hold for the automatic choice to pick a skill.</summary>
public enum ESkillConditionType
{
    UNKNOWN = 0,
    DIE = 1,
    HP = 2,
    FREND_DEBUFF = 3,
    RIVEL_BUFF = 4,
}
