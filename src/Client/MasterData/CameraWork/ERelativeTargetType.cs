namespace Yorunami.Client;

/// <summary>The point from which a camera's position is measured.</summary>
public enum ERelativeTargetType
{
    ATTACKER = 1,
    DEFENDER = 2,
    ATTACKER_TEAM_CENTER = 3,
    DEFENDER_TEAM_CENTER = 4,
}
