namespace Yorunami.Client;

/// <summary>In which battles, or for which holder, a passive skill takes effect.</summary>
public enum ESkillTriggerType
{
    ALL = 1,
    LEADER = 2,
    STORY = 3,
    ARENA = 4,
    PVP = 5,
}
