namespace Yorunami.Client;

/// <summary>What a disc does: raise a stat, strengthen a skill or grant one.</summary>
public enum EDiscType
{
    UNKNOW = 0,
    UNIT_UP = 1,
    SKILL_UP = 2,
    ACTIVE_SKILL = 3,
    PASSIVE_SKILL = 4,
}
