namespace Yorunami.Client;

/// <summary>What a camera placement is measured from.</summary>
public enum ERelativeTargetType
{
    ATTACKER = 1,
    DEFENDER = 2,
    ATTACKER_TEAM_CENTER = 3,
    DEFENDER_TEAM_CENTER = 4,
}
